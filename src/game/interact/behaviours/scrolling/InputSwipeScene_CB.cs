using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A unit that covers the scene and reports each drag on it as a swipe on the background.</summary>
public sealed class InputSwipeScene_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Vector2 prepos;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => prepos = gesture.ScreenPos,
        start: _ => Send(Events.SEND_SWIPE_START_EVENT, prepos),
        drag: gesture => SendWay(Events.SEND_SWIPPING_EVENT, gesture),
        end: gesture => SendWay(Events.SEND_SWIPE_END_EVENT, gesture));

    void SendWay(GameEvent<Vector2> key, TazuGesture gesture)
    {
        Send(key, gesture.ScreenPos - prepos);
        prepos = gesture.ScreenPos;
    }
}
