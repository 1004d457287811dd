using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// A hold lasts from the pick-up until the unit leaves the hand. It ends exactly once, whatever a derived class overrides.
public abstract partial class TazuDraggerDecorator
{
    /// <summary>The gesture that holds the unit; null between holds.</summary>
    TazuGesture? hand;

    Vector3 pickedUpAt;
    bool isReleasing, isReleasedWithoutDrop;

    /// <summary>Whether a finger holds the unit.</summary>
    public bool IsInHand => hand != null;

    /// <summary>The sound that loops until the hold ends.</summary>
    protected AudioClipBase? dragClip { get; set; }

    /// <summary>Starts the looping sound that the dragger's row names, if it names one.</summary>
    protected virtual void PlayDraggingAudioHandle()
    {
        StopDragSound();
        var sound = DraggerBehaviourCfg.relatedIntVal;
        if (sound != 0) dragClip = Extensions.PlaySound(sound, handleType: EAudioFinHandleType.Circulate);
    }

    /// <summary>Called once at the end of every hold, after the drop if there is one. Stop here what the pick-up has started.</summary>
    protected virtual void OnHoldEnded(TazuGesture gesture) { }

    /// <summary>Ends the hold without a drop: the caller decides where the unit goes. Does nothing between holds.</summary>
    protected void EndHold()
    {
        if (LeaveHand() is { } ended) OnHoldEnded(ended);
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

    /// <summary>Ends the hold even if an override of <see cref="OnTouchEndUnit"/> skips the release, or throws.</summary>
    internal void DeliverTouchUp(TazuGesture gesture)
    {
        try
        {
            OnTouchEndUnit(gesture);
        }
        finally
        {
            if (gesture == hand) EndHold();
        }
    }

    void BeginHold(TazuGesture gesture)
    {
        hand = gesture;
        LatestGestureFingerIndex = gesture.FingerIndex;
        pickedUpAt = Sibling<TazuPlacerDecoratorBase>()?.RestingPlace ?? View.Position;
    }

    /// <summary>After a handover the hand is a copy of the finger's gesture, so both are marked.</summary>
    void MarkCarried(TazuGesture gesture)
    {
        if (hand != null && IsMyFinger(gesture)) hand.WasCarried = gesture.WasCarried = true;
    }

    /// <summary>Takes the unit out of a hand that stays down. No dragger gets the rest of that touch.</summary>
    void InterruptHold(bool drops)
    {
        if (hand is not { } gesture || isReleasing) return;
        Release(gesture, drops);
        gesture.FirstCollider = null;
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
            EndHold();
        }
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
