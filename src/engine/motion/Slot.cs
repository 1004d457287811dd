namespace QuorrinWorld.Engine;

/// <summary>
/// A part that shows one of several looks, which are its child nodes. A clip may override the look for a while, such as with shut eyes.
/// </summary>
public sealed class Slot
{
    readonly List<Node> alone;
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

    /// <summary>Names of the looks, in the order of the drawing.</summary>
    public IReadOnlyList<string> Looks => [.. Displays.Select(display => display.Name)];

    /// <summary>Index of the look shown when no clip overrides it; -1 shows none.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = value;
            Refresh();
        }
    }

    /// <summary>The look that is shown now, a clip's override included.</summary>
    public Node? Shown => Displays.FirstOrDefault(display => display.Active);

    /// <summary>Index of the look with this name; -1 when there is none.</summary>
    public int IndexOf(string? look)
    {
        for (var i = 0; i < Displays.Count; i++)
            if (Displays[i].Name == look) return i;
        return -1;
    }

    /// <summary>Sets a clip's override; null removes the override.</summary>
    internal void Borrow(string? look)
    {
        if (look == borrowed) return;
        borrowed = look;
        Refresh();
    }

    // A part without children has one look: itself
    ListView<Node> Displays => Node.Children.Count > 0 ? Node.Children : new(alone);

    void Refresh()
    {
        var shown = IndexOf(borrowed) is var found and >= 0 ? found : index;
        for (var i = 0; i < Displays.Count; i++) Displays[i].Active = i == shown;
    }
}
