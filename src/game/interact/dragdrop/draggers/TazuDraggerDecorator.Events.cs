using System.Numerics;

namespace QuorrinWorld.Interact;

// The events by which other code locks a dragger, or drives its drag.
public abstract partial class TazuDraggerDecorator
{
    void ListenToEvents()
    {
        OnMine(Events.UPDATE_DRAGGER_VALID_STATE, UpdateDraggerValidState);
        OnInformed(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGSTART_HANDLE, InformToExecuteDragStartHandle);
        OnInformed(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGGING_HANDLE, InformToExecuteDraggingHandle);
        OnInformed(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGEND_HANDLE, InformToExecuteDragEndHandle);
        OnForced(Events.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER, ForceToBeginDragDraggerHandle);
        OnForced(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, ForceToDragEndDraggerHandle);
        OnMine(Events.FORCE_TO_DRAGGING_TARGET_DRAGGER, (screenPos, finger) =>
        {
            if (GestureOf(finger) is { } gesture) ForceToDraggingDraggerHandle(gesture, screenPos);
        });
        OnReset(() => InterruptHold(drops: false));
    }

    /// <summary>These events name their sender and reach every other dragger.</summary>
    void OnInformed(GameEvent<DKValue<TazuIndex, TazuGesture>> key, Action<TazuGesture> handler) => On(key, told =>
    {
        if (told.key != UnitIndex) handler(told.value);
    });

    /// <summary>These events name the unit to drag and the finger.</summary>
    void OnForced(GameEvent<DKValue<TazuIndex, int>> key, Action<TazuGesture> handler) => OnMine(key, finger =>
    {
        if (GestureOf(finger) is { } gesture) handler(gesture);
    });

    static TazuGesture? GestureOf(int finger) => TazuInteractManager.Instance.GestureDict.GetValueOrDefault(finger);

    protected virtual void UpdateDraggerValidState(bool isValid) => CanBeDragged = isValid;

    /// <summary>Tests the gesture's collider like the later steps do, or every unit in the scene would be picked up for good.</summary>
    protected virtual void InformToExecuteDragStartHandle(TazuGesture gesture)
    {
        if (!CheckDragActionTrigger(gesture)) return;
        OnTouchStartDefault(gesture);
        OnBeginDragDefault(gesture);
    }

    protected virtual void InformToExecuteDraggingHandle(TazuGesture gesture) => DeliverDrag(gesture);

    protected virtual void InformToExecuteDragEndHandle(TazuGesture gesture)
    {
        DeliverDragEnd(gesture);
        DeliverTouchUp(gesture);
    }

    /// <summary>Rewrites the finger's gesture so that this unit is its first hit, and picks the unit up.</summary>
    protected virtual void ForceToBeginDragDraggerHandle(TazuGesture gesture)
    {
        if (IsInHand || gesture.RaycastRes is not [_, ..] hits) return;    // a finger that is on no unit would never release it
        gesture.FirstCollider = DragCollider;
        if (hits.FindIndex(hit => hit.key == UnitIndex) is var at and > 0)
        {
            var own = hits[at];
            hits.RemoveAt(at);
            hits.Insert(0, own);
        }
        OnTouchStartDefault(gesture);
        OnBeginDragDefault(gesture);
    }

    protected virtual void ForceToDraggingDraggerHandle(TazuGesture gesture, Vector2 screenPos)
    {
        gesture.ScreenPos = screenPos;
        OnDraggingDefault(gesture);
    }

    /// <summary>
    /// Drops the unit as if the finger had been lifted, also when the unit isn't held. A hold that has been cut short in
    /// this touch is over already: a unit that a reset has sent home stays on its way.
    /// </summary>
    protected virtual void ForceToDragEndDraggerHandle(TazuGesture gesture)
    {
        if (!IsMyFinger(gesture)) return;
        if (IsInHand) InterruptHold(drops: true);
        else if (emptiedHand == null) OnTouchEndDefault(gesture);
    }
}
