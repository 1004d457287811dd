using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Base of the controls. A pressed element sinks a little, or plays the clips "Pressed" and "Released" when it has them. Drags
/// bubble up to an enclosing scroll view.
/// </summary>
public abstract class Pressable : Component, IPointerListener, IConfigurable
{
    const float SinksBy = 8;
    const int TicksToSink = 3;

    long since = long.MinValue / 2;

    /// <summary>While false, the element blocks touches but doesn't react.</summary>
    public bool Interactable { get; set; } = true;

    protected bool IsPressed { get; private set; }

    /// <summary>How far the element is drawn below its position, in world units. The touch area doesn't sink.</summary>
    internal Vector2 Sunk
    {
        get
        {
            if (!IsLive || !ShowsPressBySinking) return Vector2.Zero;
            var part = Math.Clamp((World.Clock.Tick - since) / (float)TicksToSink, 0, 1);
            var depth = SinksBy * (IsPressed ? part : 1 - part);
            return depth == 0 ? Vector2.Zero : Vector2.TransformNormal(new Vector2(0, -depth), Node.ToWorld);
        }
    }

    protected virtual bool ShowsPressBySinking => PressAnimator == null;

    Animator? PressAnimator => Node.Get<Animator>() is { } animator && animator.Clips.Find("Pressed") != null ? animator : null;

    public virtual bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        switch (phase)
        {
            case PointerPhase.Down:
                if (Interactable) Press(true);
                return true;
            case PointerPhase.Up:
                Press(false);
                return true;
            case PointerPhase.Click:
                if (Interactable) Click(pointer);
                return true;
            default:
                return false;
        }
    }

    public void OnSlide(bool isOver) => Press(isOver && Interactable);

    /// <summary>Called when a finger was pressed and released on the element.</summary>
    public abstract void Click(PointerEvent pointer);

    protected virtual void ShowPressed(bool isPressed) =>
        PressAnimator?.SetTrigger(isPressed ? "Pressed" : "Released");

    public abstract void Read(Settings settings);

    void Press(bool isPressed)
    {
        if (isPressed == IsPressed) return;
        IsPressed = isPressed;
        since = World.Clock.Tick;
        ShowPressed(isPressed);
    }

    protected override void OnRest() => IsPressed = false;

    /// <summary>Shows the look "on" or "off"; false when the drawing has no such looks.</summary>
    protected bool ShowLook(bool on)
    {
        if (Node.Find("on") is not { } lit || Node.Find("off") is not { } dark) return false;
        (lit.Active, dark.Active) = (on, !on);
        return true;
    }
}
