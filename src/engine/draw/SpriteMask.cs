namespace QuorrinWorld.Engine;

/// <summary>Cuts the sprites with <see cref="MaskInteraction.VisibleInside"/> between its back and front order to its picture.</summary>
public sealed class SpriteMask : Renderer, IShowsPicture
{
    public Picture? Picture { get; set; }

    public int BackOrder { get; set; }

    public int FrontOrder { get; set; }

    public override Box Bounds => Picture == null ? default : Picture.Place.Under(Node.ToWorld);

    internal bool Reaches(Renderer renderer) =>
        renderer.SortingLayer == SortingLayer && renderer.Order >= BackOrder && renderer.Order <= FrontOrder;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        (BackOrder, FrontOrder) = (settings.Int("back"), settings.Int("front", HighestOrder));
    }

    /// <summary>A mask draws nothing itself.</summary>
    protected internal override void Paint(DrawList list) { }
}
