using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Lets the picture of an interface element flow past without end. All images with the same material flow together.</summary>
public sealed class ScrollBg : Script, IConfigurable
{
    public const string TEX_PROP_NAME = MaterialSettings.Texture;

    Material matImg = null!;

    /// <summary>Widths and heights of the picture in a second.</summary>
    public float velocity { get; set; }

    public Vector2 moveDir { get; set; } = new(-0.70710677f, 0.70710677f);

    public void Read(Settings settings) => (velocity, moveDir) = (settings.Number("speed"), settings.Pair("way", moveDir));

    protected override void Start()
    {
        var img = Node.image()!;
        if (img.Material == Material.Sprite) img.Material = img.Material.Copy();    // all other pictures have this one
        matImg = img.Material;
    }

    protected override void Tick() => matImg.Settings.SetOffset(TEX_PROP_NAME, (float)World.Clock.Real * velocity * moveDir);
}
