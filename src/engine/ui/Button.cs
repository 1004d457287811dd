namespace QuorrinWorld.Engine;

/// <summary>
/// Something to press. A drawing with the looks "off" and "on" shows "on" while it is held down, unless these mean
/// something else.
/// </summary>
public sealed class Button : Pressable
{
    public event Action? Clicked;

    /// <summary>Its looks "off" and "on" are not those of a press: it sinks like the rest.</summary>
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
