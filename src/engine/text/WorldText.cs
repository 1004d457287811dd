namespace QuorrinWorld.Engine;

/// <summary>Text in the scene, such as the number on a plate. The alignment says which point of the text lies on the node.</summary>
public sealed class WorldText : Renderer
{
    Writing writing = new();

    public string Text { get; set; } = "";

    /// <summary>Height of a line in units.</summary>
    public float Size { get; set; } = 0.4f;

    /// <summary>Added between two characters of a line, in units.</summary>
    public float Spacing { get; set; }

    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    public Color Color { get; set; } = Color.White;

    public override Box Bounds
    {
        get
        {
            Lay();
            var size = writing.Size * Size / Letters.LineHeight;
            var corner = size * Alignment.Share();
            return new Box(new(-corner.X, corner.Y - size.Y), new(size.X - corner.X, corner.Y)).Under(Node.ToWorld);
        }
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Text = settings.Text("say");
        Size = settings.Length("size", Size);
        Spacing = settings.Length("gap");
        Alignment = settings.Choice("align", Alignment);
        Color = settings.Color("color", Color);
    }

    protected internal override void Paint(DrawList list)
    {
        Lay();
        writing.Paint(list, default, Size, Alignment, Node.ToWorld, Color);
    }

    void Lay() => writing.Lay(Text, 0, Spacing * Letters.LineHeight / Size);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (WorldText)base.CopyFor(node);
        copy.writing = new Writing();
        return copy;
    }
}
