using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>A toggle with separate events for on, off and the click.</summary>
public sealed class UIToggle : Toggle
{
    public event Action? onValueTrue, onValueFalse;

    /// <summary>Raised after the click has changed the value and its listeners have run.</summary>
    public event Action<UIToggle, PointerEvent>? AfterExecuteClick;

    public override void Click(PointerEvent pointer)
    {
        base.Click(pointer);
        AfterExecuteClick?.Invoke(this, pointer);
    }

    protected override void OnAdded()
    {
        Changed += isOn => (isOn ? onValueTrue : onValueFalse)?.Invoke();
        base.OnAdded();
    }

    protected override Component CopyFor(Node node)
    {
        var copy = (UIToggle)base.CopyFor(node);
        (copy.onValueTrue, copy.onValueFalse, copy.AfterExecuteClick) = (null, null, null);
        return copy;
    }
}
