using System.Numerics;

namespace QuorrinWorld.Interact;

/// <remarks>Other behaviours that have a say in who is carried.</remarks>
public abstract partial class TazuDraggerDecorator
{
    void ListenToOthers()
    {
        OnMine(Events.UPDATE_DRAGGER_VALID_STATE, UpdateDraggerValidState);
        OnMine(Events.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER, finger =>
        {
            if (GestureOf(finger) is { } gesture) ForceToBeginDragDraggerHandle(gesture);
        });
        On(Events.FORCE_TO_DRAGGING_TARGET_DRAGGER, move =>
        {
            if (move.key != UnitIndex || GestureOf(move.value2) is not { } gesture) return;
            gesture.ScreenPos = move.value1;
            OnDraggingDefault(gesture);
        });
        OnMine(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, finger =>
        {
            if (GestureOf(finger) is { } gesture) ForceToDragEndDraggerHandle(gesture);
        });
        On(Events.RESET_UNIT_STATE_PREPARE_ROLLBACK, insId =>
        {
            if (insId != UnitIndex.InsId || hand is not { } gesture) return;
            LetGo();
            Dismiss(gesture);
        });
    }

    static TazuGesture? GestureOf(int finger) => TazuInteractManager.Instance.GestureDict.GetValueOrDefault(finger);

    /// <summary>Whether it can be carried; a hand that has it when it can't any more lets it go.</summary>
    protected virtual void UpdateDraggerValidState(bool isValid)
    {
        if (!isValid && hand != null) OnTouchEndDefault(hand);
        CanBeDragged = isValid;
    }

    /// <summary>Somebody who was touched hands the finger on to this unit.</summary>
    protected virtual void ForceToBeginDragDraggerHandle(TazuGesture gesture)
    {
        gesture.FirstCollider = DragCollider;
        var at = gesture.RaycastRes?.FindIndex(hit => hit.key == UnitIndex) ?? -1;
        if (at > 0)
        {
            var hit = gesture.RaycastRes![at];
            gesture.RaycastRes.RemoveAt(at);
            gesture.RaycastRes.Insert(0, hit);
        }
        OnTouchStartDefault(gesture);
        OnBeginDragDefault(gesture);
    }

    /// <summary>Somebody takes it out of the hand.</summary>
    protected virtual void ForceToDragEndDraggerHandle(TazuGesture gesture)
    {
        OnTouchEndDefault(gesture);
        Dismiss(gesture);
    }

    /// <summary>A finger has done with it, even if it stays down.</summary>
    void Dismiss(TazuGesture gesture)
    {
        if (gesture.FirstCollider == DragCollider) gesture.FirstCollider = null;
    }
}
