using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public delegate void TazuTouchStartEventDelegate(TazuGesture gesture);

public delegate void TazuClickDelegate(TazuGesture gesture);

public delegate void TazuDragEventDelegate(TazuGesture gesture);

/// <summary>
/// One finger's current touch in the scene. The same object is reused for every touch of that finger, so
/// <see cref="Clone"/> a gesture to keep it beyond the touch.
/// </summary>
public sealed class TazuGesture : IDisposable
{
    /// <summary>The selectable units under the finger at touch start, frontmost first. Null once the finger is up.</summary>
    public List<DKValue<TazuIndex, RayHit>>? RaycastRes;

    /// <summary>The finger's position, in logical pixels.</summary>
    public Vector2 ScreenPos;

    /// <summary>The point of the world that is under the finger.</summary>
    public Vector2 WorldPos => TazuInteractManager.Instance.TazuCam.ScreenToWorld(ScreenPos).AsVector2();

    /// <summary>The finger's speed at the latest drag step, in logical pixels per tick.</summary>
    public Vector2 Speed { get; internal set; }

    /// <summary>The touch shape of the first hit. Set it to null and no dragger gets the rest of this touch.</summary>
    public TouchShape? FirstCollider;

    public TouchShape? FirstSelectedCollider;

    public TazuIndex DraggerColliderInd;

    public int FingerIndex;

    /// <summary>Whether the finger has moved far enough in this touch for a drag to begin.</summary>
    public bool HasDragged { get; internal set; }

    /// <summary>
    /// Whether the finger itself has ended the touch. It stays false when something else takes a unit out of the hand: a lost
    /// focus, a reset, a lock, a deletion, or the end of the visit.
    /// </summary>
    public bool IsLifted { get; internal set; }

    /// <summary>Seconds since the finger came down.</summary>
    public double Seconds => World.Current.Clock.Real - beganAt;

    /// <summary>Whether this touch has picked a unit up and dragged it.</summary>
    public bool WasCarried { get; internal set; }

    /// <summary>Whether this touch has pulled the room by a thing that is not tapped then.</summary>
    public bool HasPulledRoom { get; internal set; }

    /// <summary>
    /// The instance numbers of the units that this touch has picked up. They hear the rest of it, whatever happens to the gesture.
    /// </summary>
    internal List<int> PickedUp { get; private set; } = [];

    double beganAt;

    /// <summary>Whether the first hit belongs to this unit.</summary>
    public bool IsOn(TazuIndex unit) => RaycastRes is [var first, ..] && first.key == unit;

    /// <summary>Whether the first hit belongs to this unit and, if a node is given, is that node's touch shape.</summary>
    public bool IsOn(TazuIndex unit, Node? node) => IsOn(unit) && (node == null || RaycastRes![0].value.Shape?.Node == node);

    /// <summary>Starts a new touch. Every field is written, because listeners may have changed any of them.</summary>
    internal void Begin(int finger, Vector2 position, List<DKValue<TazuIndex, RayHit>> hits, TouchShape? firstCollider)
    {
        FingerIndex = finger;
        ScreenPos = position;
        Speed = Vector2.Zero;
        RaycastRes = hits;
        FirstCollider = firstCollider;
        FirstSelectedCollider = null;
        DraggerColliderInd = default;
        HasDragged = WasCarried = HasPulledRoom = IsLifted = false;
        beganAt = World.Current.Clock.Real;
        PickedUp = [];    // not cleared: a clone may still use the old list
    }

    public TazuGesture Clone()
    {
        var copy = (TazuGesture)MemberwiseClone();
        copy.RaycastRes = [.. RaycastRes ?? []];
        return copy;
    }

    public void Dispose() { }
}
