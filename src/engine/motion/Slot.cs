namespace QuorrinWorld.Engine;

/// <summary>
/// A part that shows one of several looks, which are its child nodes. A clip may show another look for a while, such as
/// shut eyes; then the part's own is seen again.
/// </summary>
public sealed class Slot
{
    readonly Node[] alone;
    int index;
    string? borrowed;

    internal Slot(Node node)
    {
        (Node, alone) = (node, [node]);
        index = -1;
        for (var i = Displays.Count - 1; i >= 0; i--)
            if (Displays[i].Active) index = i;
    }

    public Node Node { get; }

    /// <summary>Names of its looks, in the order of the drawing.</summary>
    public IReadOnlyList<string> Looks => [.. Displays.Select(display => display.Name)];

    /// <summary>Its own look; -1 shows none.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = value;
            Refresh();
        }
    }

    /// <summary>What is seen of it now, be it its own look or one that a clip shows.</summary>
    public Node? Shown => Displays.FirstOrDefault(display => display.Active);

    /// <summary>Place of a look of that name; -1 when there is none.</summary>
    public int IndexOf(string? look)
    {
        for (var i = 0; i < Displays.Count; i++)
            if (Displays[i].Name == look) return i;
        return -1;
    }

    /// <summary>Null gives it back.</summary>
    internal void Borrow(string? look)
    {
        if (look == borrowed) return;
        borrowed = look;
        Refresh();
    }

    // A part without nodes of its own has one look: itself
    IReadOnlyList<Node> Displays => Node.Children.Count > 0 ? Node.Children : alone;

    void Refresh()
    {
        var shown = IndexOf(borrowed) is var found and >= 0 ? found : index;
        for (var i = 0; i < Displays.Count; i++) Displays[i].Active = i == shown;
    }
}
