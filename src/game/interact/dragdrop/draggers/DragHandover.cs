namespace QuorrinWorld.Interact;

/// <summary>
/// Forwards a running touch to the dragger of a unit that the finger never touched. The dragger gets a copy of the gesture
/// whose first hit is its own drag collider; everybody else still sees the original.
/// </summary>
sealed class DragHandover
{
    readonly TazuDraggerDecorator dragger;
    readonly TazuGesture original, copy;
    readonly Action unsubscribe;

    DragHandover(TazuDraggerDecorator dragger, TazuGesture original, TazuGesture copy)
    {
        (this.dragger, this.original, this.copy) = (dragger, original, copy);
        unsubscribe = TazuInteractManager.Instance.Subscribe(null, OnDragStart, OnDrag, OnDragEnd, OnTouchUp);
    }

    /// <inheritdoc cref="TazuBehaviourDecoratorBase.HandDragTo"/>
    public static TazuDraggerDecorator? Begin(ITazuUnit unit, TazuGesture gesture)
    {
        if (unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() is not { CanBeDragged: true, IsInHand: false } dragger) return null;
        if (gesture.RaycastRes is not [var first, ..]) return null;

        var copy = gesture.Clone();
        copy.FirstCollider = dragger.DragCollider;
        copy.RaycastRes![0] = new(unit.UnitIndex, first.value with { Shape = dragger.DragCollider });
        var handover = new DragHandover(dragger, gesture, copy);
        dragger.OnTouchStartUnit(copy);
        if (gesture.HasDragged) handover.OnDragStart(gesture);
        return dragger;
    }

    void OnDragStart(TazuGesture gesture)
    {
        if (UpdateCopy(gesture)) dragger.OnBeginDragUnit(copy);
    }

    void OnDrag(TazuGesture gesture)
    {
        if (UpdateCopy(gesture)) dragger.DeliverDrag(copy);
    }

    void OnDragEnd(TazuGesture gesture)
    {
        if (UpdateCopy(gesture)) dragger.OnEndDragUnit(copy);
    }

    void OnTouchUp(TazuGesture gesture)
    {
        if (gesture == original) unsubscribe();
        if (UpdateCopy(gesture)) dragger.DeliverTouchUp(copy);
    }

    /// <summary>Moves the copy to where the finger is. False for other fingers, and once the unit has been deleted.</summary>
    bool UpdateCopy(TazuGesture gesture)
    {
        if (gesture != original || dragger.ifDisposed) return false;
        copy.ScreenPos = gesture.ScreenPos;
        copy.HasDragged = gesture.HasDragged;
        return true;
    }

    public override string ToString() => dragger.ToString();
}
