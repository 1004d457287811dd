/*
 * Writes the preferred size of a node's layout, or else of its other sized component, into its
 * rectangle whenever a flag is set or the node goes live.
 */
namespace QuorrinWorld.Engine;

/// <summary>Resizes its node's rectangle to the preferred size of the node's layout, picture or text.</summary>
public sealed class SizeFitter : Component, IConfigurable
{
    public bool FitsWidth { get; set { field = value; Fit(); } }

    public bool FitsHeight { get; set { field = value; Fit(); } }

    /// <summary>
    /// Each setter runs Fit, so the first pass still uses the old height flag.
    /// </summary>
    public void Read(Settings settings) => (FitsWidth, FitsHeight) = (settings.Has("width"), settings.Has("height"));

    protected override void OnLive() => Fit();

    internal void Fit()
    {
        if (!Enabled || IsDestroyed || Node?.Get<RectTransform>() is not { } rect) return;
        if ((Node.Get<Layout>() ?? Node.Get<ISized>())?.PreferredSize is not { } wish) return;
        var size = rect.Size;
        if (FitsWidth) size.X = wish.X;
        if (FitsHeight) size.Y = wish.Y;
        // An axis whose flag is off kept its size above, so with both off nothing is written.
        if (size != rect.Size) rect.Size = size;
    }
}
