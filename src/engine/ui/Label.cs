using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Text on a canvas. By default a label takes no touches.</summary>
public sealed class Label : Graphic, ISized
{
    Writing writing = new();

    public Label() => TakesTouches = false;

    public string Text { get; set { field = value; WishChanged(); } } = "";

    /// <summary>Height of a line in the canvas's pixels; capitals take up two thirds of it.</summary>
    public float Size { get; set { field = value; WishChanged(); } } = 60;

    /// <summary>Added between two characters of a line.</summary>
    public float Spacing { get; set { field = value; WishChanged(); } }

    /// <summary>From one baseline to the next, as a multiple of <see cref="Size"/>.</summary>
    public float Leading { get; set { field = value; WishChanged(); } } = 1;

    /// <summary>Moves the k-th character of a line by k times this to the right, after wrapping and aligning.</summary>
    public float Spread { get; set; }

    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    /// <summary>Lines that are wider than the rectangle go on in the next one.</summary>
    public bool Wraps { get; set { field = value; WishChanged(); } } = true;

    /// <summary>The width of the longest unwrapped line, and the height of the lines at the present width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Lay(0);
            var width = writing.Size.X;
            Lay(Room);
            return new Vector2(width, writing.Size.Y) * Unit;
        }
    }

    float Unit => Size / Letters.LineHeight;

    float Room => Wraps && Node.Get<RectTransform>() is { } rect ? rect.Size.X / Unit : 0;

    void Lay(float room)
    {
        writing.Leading = Leading;
        writing.Lay(Text, room, Spacing / Unit);
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Text = settings.Text("say");
        Size = settings.Number("size", Size);
        Spacing = settings.Number("gap");
        Leading = settings.Number("leading", Leading);
        Alignment = settings.Choice("align", Alignment);
    }

    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color)
    {
        Lay(Room);
        writing.Paint(list, Node.Get<RectTransform>()?.Rect ?? default, Size, Alignment, toWorld, color, Spread);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Label)base.CopyFor(node);
        copy.writing = new Writing();
        return copy;
    }
}
