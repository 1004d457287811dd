using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public delegate void TazuTouchStartEventDelegate(TazuGesture gesture);

public delegate void TazuClickDelegate(TazuGesture gesture);

public delegate void TazuDragEventDelegate(TazuGesture gesture);

/// <summary>
/// What a finger is doing in the scene. Each finger has one that serves all its touches: <see cref="Clone"/> it to
/// keep it.
/// </summary>
public sealed class TazuGesture : IDisposable
{
    /// <summary>The units under the finger when it came down, the one that the touch was meant for first. Null when the finger is up.</summary>
    public List<DKValue<TazuIndex, RayHit>>? RaycastRes;

    /// <summary>Where the finger came down.</summary>
    public Vector2 StartPos;

    /// <summary>Where the finger is now, in logical pixels.</summary>
    public Vector2 ScreenPos;

    /// <summary>The shape that the touch was meant for.</summary>
    public TouchShape? FirstCollider;

    public TouchShape? FirstSelectedCollider;

    public TazuIndex DraggerColliderInd;

    public int FingerIndex;

    /// <summary>Whether the touch was meant for this unit and no other.</summary>
    public bool IsOn(TazuIndex unit) => RaycastRes is [var first, ..] && first.key == unit;

    public TazuGesture Clone() => new()
    {
        RaycastRes = [.. RaycastRes ?? []],
        StartPos = StartPos,
        ScreenPos = ScreenPos,
        FirstCollider = FirstCollider,
        FirstSelectedCollider = FirstSelectedCollider,
        DraggerColliderInd = DraggerColliderInd,
        FingerIndex = FingerIndex,
    };

    public void Dispose() { }
}
