namespace QuorrinWorld.Engine;

/// <summary>
/// Raises an event when clicked. A drawing with the looks "off" and "on" shows "on" while the button is held down; any other drawing
/// sinks.
/// </summary>
public sealed class Button : Pressable
{
    public event Action? Clicked;

    /// <summary>True when the looks "off" and "on" show a state, not a press. The button then sinks when pressed.</summary>
    public bool KeepsLook { get; set; }

    public override void Read(Settings settings) => KeepsLook = settings.Has("keeps");

    public override void Click(PointerEvent pointer) => Clicked?.Invoke();

    protected override bool ShowsPressBySinking => base.ShowsPressBySinking && (KeepsLook || Node.Find("on") == null);

    protected override void ShowPressed(bool isPressed)
    {
        base.ShowPressed(isPressed);
        if (!KeepsLook) ShowLook(on: isPressed);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Button)base.CopyFor(node);
        copy.Clicked = null;
        return copy;
    }
}
