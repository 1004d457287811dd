using System.Numerics;

namespace QuorrinWorld.Interact;

// A hold lasts from the pick-up until the unit leaves the hand. It ends exactly once, whatever a derived class overrides.
public abstract partial class TazuDraggerDecorator
{
    /// <summary>The gesture that holds the unit; null between holds.</summary>
    TazuGesture? hand;

    /// <summary>The gesture from which the unit was taken in mid-touch, until that finger is lifted.</summary>
    TazuGesture? emptiedHand;

    bool hasDragEnded, isReleasing, isReleasedWithoutDrop;

    /// <summary>Whether a finger holds the unit.</summary>
    public bool IsInHand => hand != null;

    /// <summary>The world position at which the unit rested before the latest pick-up.</summary>
    protected Vector3 pickedUpAt { get; private set; }

    /// <summary>The sound that loops until the hold ends.</summary>
    protected AudioClipBase? dragClip { get; set; }

    /// <summary>Starts the looping sound that the dragger's row names, if it names one.</summary>
    protected virtual void PlayDraggingAudioHandle()
    {
        StopDragSound();
        var sound = Row.relatedIntVal;
        if (sound != 0) dragClip = Extensions.PlaySound(sound, handleType: EAudioFinHandleType.Circulate);
    }

    private protected virtual void OnHoldEnded(TazuGesture gesture) => TouchEndExtraHandle(gesture);

    /// <summary>
    /// Ends the hold without a drop: the caller decides where the unit goes. No dragger gets the rest of the touch. Does
    /// nothing between holds.
    /// </summary>
    protected void EndHold()
    {
        if (hand is not { } gesture) return;
        EndRunningDrag(gesture);
        FinishHold();
        IgnoreRestOfTouch(gesture);
    }

    /// <summary>A second finger never takes a unit from the first.</summary>
    void DeliverTouchStart(TazuGesture gesture)
    {
        if (!IsInHand) OnTouchStartUnit(gesture);
    }

    internal void DeliverDrag(TazuGesture gesture)
    {
        MarkCarried(gesture);
        OnDraggingUnit(gesture);
    }

    internal void DeliverDragEnd(TazuGesture gesture)
    {
        if (gesture == hand) hasDragEnded = true;
        OnEndDragUnit(gesture);
    }

    /// <summary>Ends the hold even if an override of <see cref="OnTouchEndUnit"/> skips the release, or throws.</summary>
    internal void DeliverTouchUp(TazuGesture gesture)
    {
        try
        {
            OnTouchEndUnit(gesture);
        }
        finally
        {
            if (gesture == hand) FinishHold();
            if (gesture == emptiedHand) emptiedHand = null;
        }
    }

    void BeginHold(TazuGesture gesture)
    {
        hand = gesture;
        gesture.PickedUp.Add(UnitIndex.InsId);
        hasDragEnded = false;
        LatestGestureFingerIndex = gesture.FingerIndex;
        pickedUpAt = Sibling<TazuPlacerDecoratorBase>()?.RestingPlace ?? View.Position;
    }

    /// <summary>After a handover the hand is a copy of the finger's gesture, so both are marked.</summary>
    void MarkCarried(TazuGesture gesture)
    {
        if (hand != null && IsMyFinger(gesture)) hand.WasCarried = gesture.WasCarried = true;
    }

    /// <summary>Takes the unit out of a hand that stays down. No dragger gets the rest of that touch.</summary>
    private protected void InterruptHold(bool drops)
    {
        if (hand is not { } gesture || isReleasing) return;
        EndRunningDrag(gesture);
        if (IsInHand) Release(gesture, drops);
        IgnoreRestOfTouch(gesture);
    }

    /// <summary>A bottle that has begun to pour at the drag start stops at the drag end, so that step is never left out.</summary>
    void EndRunningDrag(TazuGesture gesture)
    {
        if (gesture.HasDragged && !hasDragEnded) DeliverDragEnd(gesture);
    }

    void IgnoreRestOfTouch(TazuGesture gesture)
    {
        gesture.FirstCollider = null;
        emptiedHand = gesture;
    }

    void Release(TazuGesture gesture, bool drops = true)
    {
        (isReleasing, isReleasedWithoutDrop) = (true, !drops);
        try
        {
            TouchEndHandle(gesture);
        }
        finally
        {
            (isReleasing, isReleasedWithoutDrop) = (false, false);
            FinishHold();
        }
    }

    void FinishHold()
    {
        if (LeaveHand() is { } ended) OnHoldEnded(ended);
    }

    /// <summary>Stops everything that ties the unit to the finger. Returns the gesture that held it, if one did.</summary>
    TazuGesture? LeaveHand()
    {
        StopDragSound();
        if (hand is not { } ended) return null;
        hand = null;
        StopFollowing();
        return ended;
    }

    void StopDragSound()
    {
        Extensions.StopSound(dragClip);
        dragClip = null;
    }
}
