using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A door or drawer that is drawn twice, open and shut, and shows one of the two. Derive from it, or pass it what the furniture does
/// when the door has moved: hide its contents, make a sound.
/// </summary>
public class LeafDoor(TouchShape on, TouchShape off, Action<bool>? hasMoved = null) : IDisposable
{
    /// <summary>Null until the first state is set, which therefore always counts as a change.</summary>
    bool? doorState;

    /// <summary>The open leaf.</summary>
    public TouchShape ColOn { get; } = on;

    /// <summary>The shut leaf.</summary>
    public TouchShape ColOff { get; } = off;

    /// <summary>Whether the door is open.</summary>
    public bool DoorState
    {
        get => doorState ?? false;
        set
        {
            if (value != doorState) ChangeState(value);
        }
    }

    protected virtual void ChangeState(bool state)
    {
        doorState = state;
        (ColOn.Node.Active, ColOff.Node.Active) = (state, !state);
        hasMoved?.Invoke(state);
    }

    /// <summary>Whether a touch shape is one of this door's leaves.</summary>
    public bool CheckInputValid(TouchShape? collider) => collider == ColOn || collider == ColOff;

    public virtual void Dispose() { }
}
