using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// Shows drawings of the world in a window, one at a time, for whoever makes them. The button <c>change</c> shows the next, <c>clear</c>
/// none.
/// </summary>
public sealed class TextInfo : Script, IConfigurable
{
    const float PixelsInUnit = 100;

    string[] addresses = ["tazuscenedata/pethouse/horse/rainbow_horse", "tazuscenedata/pethouse/middle/tank"];

    public Node? target { get; private set; }

    /// <summary>How often another drawing was asked for.</summary>
    public int index { get; private set; }

    public void Read(Settings settings)
    {
        if (settings.Has("shows")) addresses = settings.List("shows");
    }

    protected override void Start()
    {
        Node.Find("change")!.button()!.Clicked += Change;
        Node.Find("clear")!.button()!.Clicked += Clear;
    }

    void Change()
    {
        Clear();
        target = Extensions.InstantiateGameobject(addresses[index++ % addresses.Length]);
        if (target == null) return;
        target.SetParent(Node, keepPose: false);
        target.SetLayerBelow(Node.Layer);
        target.GetOrAdd<RectTransform>().AnchoredPosition = default;
        target.LocalScale = new(PixelsInUnit);
    }

    void Clear()
    {
        Extensions.ReleaseInstance(target);
        target = null;
    }
}
