namespace QuorrinWorld.Engine;

/// <summary>
/// Something to press. While it is held down it shows its child "on" instead of "off"; without these it sinks a little;
/// with an animator it fires "Pressed" and "Released" there.
/// </summary>
public sealed class Button : Component, IPointerListener
{
    public event Action? Clicked;

    public bool Interactable { get; set; } = true;

    public bool OnPointer(PointerPhase phase, PointerEvent pointer) => throw new NotImplementedException();
}
