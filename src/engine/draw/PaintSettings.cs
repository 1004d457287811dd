namespace QuorrinWorld.Engine;

/// <summary>
/// The material settings that paint a surface: with a pattern, a colour, or both at once. Any renderer or image takes them. Paint is
/// multiplied with the picture below it, so what is to be painted is drawn in white with soft shades. Masks don't cut it.
/// </summary>
/// <remarks>
/// Particles show bits of a surface when their material has the same settings, and <see cref="SurfaceMin"/> and
/// <see cref="SurfaceMax"/> say where that surface lies.
/// </remarks>
public static class PaintSettings
{
    /// <summary>The paint, while its switch is 1. The pattern repeats in its own size, times <see cref="Scale"/>.</summary>
    public const string Switch = "_MaskEnable", Pattern = "_MaskTex", Color = "_MaskColor", Scale = "_MaskRatio";

    /// <summary>A second paint that shows in a disc, as a preview or while it spreads.</summary>
    public const string NextSwitch = "_SubMaskEnable", NextPattern = "_SubMaskTex";
    public const string NextColor = "_SubMaskColor", NextScale = "_SubMaskRatio";

    /// <summary>That disc: its middle in the world, and its radius in units.</summary>
    public const string DiscCenter = "_EffectPos", DiscRadius = "_DisThreshold";

    /// <summary>
    /// Makes a floor of a flat pattern: how much smaller the pattern is at the upper edge (0.5 for half as large), and where the lines
    /// that lead there meet, from 0 at the left to 1.
    /// </summary>
    public const string FocusRatio = "_FocusRatio", FocusX = "_FocusX";

    /// <summary>Corners of the painted surface in the world; those of the renderer when they aren't given.</summary>
    public const string SurfaceMin = "_UVMinWorldPos", SurfaceMax = "_UVMaxWorldPos";

    /// <summary>A picture that is stretched over the whole surface, while its switch is 1.</summary>
    public const string TEX_MASK_ENABLE_PROP = "_TexMaskEnable", TEX_MASK_PROP = "_TexMask";

    internal static readonly string[] Switches = [Switch, NextSwitch, TEX_MASK_ENABLE_PROP];

    internal static readonly string[] All =
    [
        .. Switches, Pattern, Color, Scale, NextPattern, NextColor, NextScale, DiscCenter, DiscRadius, FocusRatio, FocusX,
        SurfaceMin, SurfaceMax, TEX_MASK_PROP,
    ];
}
