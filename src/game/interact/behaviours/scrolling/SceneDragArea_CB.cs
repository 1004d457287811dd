using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A large fixed thing on which a drag pulls the room about, as a drag on the background does.</summary>
public sealed class SceneDragArea_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Vector2 prePos;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => prePos = gesture.ScreenPos,
        drag: Pull,
        end: gesture => TazuInteractManager.Instance.MoveCamera(gesture.Speed, TazuInteractManager.DRAG_OUTOFBORDER_RANGE));

    void Pull(TazuGesture gesture)
    {
        TazuInteractManager.Instance.MoveCamera(gesture.ScreenPos - prePos, offset: 0);
        prePos = gesture.ScreenPos;
    }
}
