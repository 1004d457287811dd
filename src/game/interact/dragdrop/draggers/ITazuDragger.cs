using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A behaviour by which a finger carries its unit.</summary>
public interface ITazuDragger : ITazuBehaviour
{
    EDraggerType DraggerType { get; }

    /// <summary>From the finger to the held unit's origin, in world units.</summary>
    Vector3 DragOffset { get; }

    /// <summary>Whether the gesture began on the drag collider and the unit can be dragged now.</summary>
    bool CheckDragActionTrigger(TazuGesture gesture);

    void OnBeginDragUnit(TazuGesture gesture);

    void OnDraggingUnit(TazuGesture gesture);

    void OnEndDragUnit(TazuGesture gesture);
}
