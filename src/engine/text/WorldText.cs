namespace QuorrinWorld.Engine;

/// <summary>Writing that stands in the world, such as the number on a plate.</summary>
public sealed class WorldText : Renderer
{
    public string Text { get; set; } = "";

    /// <summary>Height of a line in units.</summary>
    public float Size { get; set; } = 0.4f;

    /// <summary>Added between two characters of a line, in units.</summary>
    public float Spacing { get; set; }

    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    public Color Color { get; set; } = Color.White;

    public override Box Bounds => throw new NotImplementedException();

    protected internal override void Paint(DrawList list) { }
}
