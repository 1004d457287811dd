using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Passes the steps of one finger to a behaviour: the finger that came down on its unit last. Every drag start is
/// followed by a drag end and every touch by its up, also when another finger takes over.
/// </summary>
sealed class FingerFollower(TazuBehaviourDecoratorBase behaviour, Node? part)
{
    TazuGesture? followed;

    public Action<TazuGesture>? Down { get; init; }
    public Action<TazuGesture>? Start { get; init; }
    public Action<TazuGesture>? Drag { get; init; }
    public Action<TazuGesture>? End { get; init; }
    public Action<TazuGesture>? Up { get; init; }

    /// <summary>Subscribes to those of the manager's touch events that it needs. Returns the action that unsubscribes.</summary>
    public Action Subscribe() => TazuInteractManager.Instance.Subscribe(
        OnTouchStart, Start == null ? null : OnDragStart, Drag == null ? null : OnDrag, End == null ? null : OnDragEnd, OnTouchUp,
        onlyFor: behaviour.UnitIndex.InsId);

    void OnTouchStart(TazuGesture gesture)
    {
        if (gesture == followed) followed = null;
        if (!gesture.IsOn(behaviour.UnitIndex) || IsCarriedByAnotherFinger(gesture)) return;
        DismissEarlierFinger();
        behaviour.LatestGestureFingerIndex = gesture.FingerIndex;
        if (!gesture.IsOn(behaviour.UnitIndex, part)) return;
        followed = gesture;
        Down?.Invoke(gesture);
    }

    bool IsCarriedByAnotherFinger(TazuGesture gesture) =>
        behaviour.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>() is { IsInHand: true }
        && behaviour.LatestGestureFingerIndex != gesture.FingerIndex;

    void DismissEarlierFinger()
    {
        if (followed is not { } earlier) return;
        if (earlier.HasDragged) OnDragEnd(earlier);
        OnTouchUp(earlier);
    }

    void OnDragStart(TazuGesture gesture) => Pass(gesture, Start);

    void OnDrag(TazuGesture gesture) => Pass(gesture, Drag);

    void OnDragEnd(TazuGesture gesture) => Pass(gesture, End);

    void OnTouchUp(TazuGesture gesture)
    {
        Pass(gesture, Up);
        if (gesture == followed) followed = null;
    }

    void Pass(TazuGesture gesture, Action<TazuGesture>? handler)
    {
        if (gesture == followed && gesture.IsOn(behaviour.UnitIndex) && !behaviour.ifDisposed) handler?.Invoke(gesture);
    }

    public override string ToString() => behaviour.ToString();
}
