using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// A wooden toy of the interface. Under a finger it sinks a little, or, when it has clips for that, goes to "Pressed" and
/// "Released". Drags go past it to whoever scrolls.
/// </summary>
public abstract class Pressable : Component, IPointerListener, IConfigurable
{
    const float SinksBy = 8;
    const int TicksToSink = 3;

    long since = long.MinValue / 2;

    /// <summary>While false, it takes touches and nothing comes of them.</summary>
    public bool Interactable { get; set; } = true;

    protected bool IsPressed { get; private set; }

    /// <summary>How far it is drawn below its place, in the world. Only its look sinks: a finger at its lower rim stays on it.</summary>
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

    public bool OnPointer(PointerPhase phase, PointerEvent pointer)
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

    /// <summary>A finger came down on it and was let go on it.</summary>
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

    /// <summary>Switches between the two looks of a drawing; false when it hasn't got them.</summary>
    protected bool ShowLook(bool on)
    {
        if (Node.Find("on") is not { } lit || Node.Find("off") is not { } dark) return false;
        (lit.Active, dark.Active) = (on, !on);
        return true;
    }
}
