namespace QuorrinWorld.Engine;

/// <summary>Cuts sprites that want it to its own shape, from its back order to its front order.</summary>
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

    /// <summary>It is never seen itself.</summary>
    protected internal override void Paint(DrawList list) { }
}
