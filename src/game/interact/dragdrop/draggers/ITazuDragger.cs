using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Something that a finger can carry.</summary>
public interface ITazuDragger : ITazuBehaviour
{
    EDraggerType DraggerType { get; }

    /// <summary>Where it is held, from the finger.</summary>
    Vector3 DragOffset { get; }

    /// <summary>Whether a touch was meant for it, and it can be carried now.</summary>
    bool CheckDragActionTrigger(TazuGesture gesture);

    void OnBeginDragUnit(TazuGesture gesture);

    void OnDraggingUnit(TazuGesture gesture);

    void OnEndDragUnit(TazuGesture gesture);
}
