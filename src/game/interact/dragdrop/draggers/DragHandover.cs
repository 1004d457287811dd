namespace QuorrinWorld.Interact;

/// <summary>
/// Forwards a running touch to the dragger of a unit that the finger never touched. The dragger gets a copy of the gesture
/// without the giver's hit, whose first collider is its own drag collider; everybody else still sees the original.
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
        if (gesture.RaycastRes is not [_, ..]) return null;

        var copy = gesture.Clone();
        copy.FirstCollider = dragger.DragCollider;
        copy.RaycastRes!.RemoveAt(0);    // the finger never touched the new unit: a tap on a box of rockets lights none
        new DragHandover(dragger, gesture, copy).PickUp();
        return dragger;
    }

    /// <summary>
    /// The plain pick-up is for a drag that is under way, and for a dragger that answers only to its own first hit. It does
    /// nothing when the unit is held already.
    /// </summary>
    void PickUp()
    {
        if (!original.HasDragged) dragger.OnTouchStartUnit(copy);
        var isHoldOver = dragger.ifDisposed || copy.FirstCollider == null;
        if (isHoldOver) return;
        dragger.OnTouchStartDefault(copy);
        if (original.HasDragged) OnDragStart(original);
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
        if (UpdateCopy(gesture)) dragger.DeliverDragEnd(copy);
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
        copy.Speed = gesture.Speed;
        copy.HasDragged = gesture.HasDragged;
        copy.IsLifted = gesture.IsLifted;
        return true;
    }

    public override string ToString() => dragger.ToString();
}
