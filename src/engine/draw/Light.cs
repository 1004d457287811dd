namespace QuorrinWorld.Engine;

/// <summary>
/// The shine of a lamp or a fire: around it things have their colours although shade lies over the scene. By day it
/// isn't seen. Its picture says how far it reaches, and how warm it is.
/// </summary>
public sealed class Light : Renderer, IShowsPicture
{
    public Light() => SortingLayer = SortingLayer.Light;

    public Picture? Picture { get; set; }

    protected override Material DefaultMaterial => Material.Light;

    /// <summary>None: what it falls on isn't a part of the lamp.</summary>
    public override Box Bounds => default;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        SortingLayer = SortingLayer.Light;
    }

    protected internal override void Paint(DrawList list)
    {
        // Full shade halves colours, and full light doubles them; in between it may not make them brighter than by day
        var strength = list.Shade / (2 - list.Shade);
        if (Picture != null && strength > 0) list.Add(Picture, Picture.Place, Node.ToWorld, Color.White.WithAlpha(strength));
    }
}
