namespace QuorrinWorld.Engine;

/// <summary>Cuts sprites that want it to its own shape, from its back order to its front order.</summary>
public sealed class SpriteMask : Renderer, IShowsPicture
{
    public Picture? Picture { get; set; }

    public int BackOrder { get; set; }

    public int FrontOrder { get; set; }

    public override Box Bounds => Picture == null ? default : Picture.Place.Under(Node.ToWorld);

    /// <summary>It is part of the shape that sprites are cut to at this moment.</summary>
    internal bool IsDown { get; private set; }

    internal bool Reaches(Renderer renderer) =>
        renderer.SortingLayer == SortingLayer && renderer.Order >= BackOrder && renderer.Order <= FrontOrder;

    internal void Put(DrawList list, bool down)
    {
        IsDown = down;
        list.Add(this, down ? MaskUse.Add : MaskUse.Remove);
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        (BackOrder, FrontOrder) = (settings.Int("back"), settings.Int("front", HighestOrder));
    }

    protected internal override void Paint(DrawList list)
    {
        if (Picture != null) list.Add(Picture, Picture.Place, Node.ToWorld, Color.White);
    }
}
