using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A unit that covers the scene and reports each drag on it as a swipe on the background.</summary>
public sealed class InputSwipeScene_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Vector2 prepos;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => prepos = gesture.ScreenPos,
        start: _ => Send(Events.SEND_SWIPE_START_EVENT, prepos),
        drag: SendMove,
        end: gesture => Send(Events.SEND_SWIPE_END_EVENT, gesture.Speed));

    void SendMove(TazuGesture gesture)
    {
        Send(Events.SEND_SWIPPING_EVENT, gesture.ScreenPos - prepos);
        prepos = gesture.ScreenPos;
    }
}
