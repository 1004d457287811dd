/*
 * Read stores the address; Start then gives that picture to the node's Image or, without one, to
 * its Sprite, unless the system is Chinese.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Replaces its node's Chinese picture on every other system: <c>exlocale en=address</c>.</summary>
public sealed class ExLocale : Panel
{
    string address = "";

    /// <summary>
    /// Loaded on use, so a Chinese system never loads it.
    /// </summary>
    Picture? enSp => World.Assets.Load<Picture>(address);

    public override void Read(Settings settings) => address = settings.Text("en");

    protected override void Start()
    {
        if (CPNSData.IsZh) return;
        if (Node.Get<Image>() is { } image)
        {
            image.Picture = enSp;
            image.SetNativeSize();
        }
        else if (Node.Get<Sprite>() is { } sprite)
        {
            sprite.Picture = enSp;
        }
    }
}
