using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>A toggle that tells apart being switched on, being switched off and having been clicked.</summary>
public sealed class UIToggle : Toggle
{
    public event Action? onValueTrue, onValueFalse;

    /// <summary>Whatever the click has changed, others know it already.</summary>
    public event Action<UIToggle, PointerEvent>? AfterExecuteClick;

    public UIToggle() => Changed += isOn => (isOn ? onValueTrue : onValueFalse)?.Invoke();

    public override void Click(PointerEvent pointer)
    {
        base.Click(pointer);
        AfterExecuteClick?.Invoke(this, pointer);
    }
}
