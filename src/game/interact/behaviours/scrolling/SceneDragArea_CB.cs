using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A large fixed thing on which a drag pulls the room about, as a drag on the background does.</summary>
public sealed class SceneDragArea_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Vector2 prePos;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => prePos = gesture.ScreenPos,
        drag: gesture => MoveCamera(gesture, offset: 0),
        end: gesture => MoveCamera(gesture, TazuInteractManager.DRAG_OUTOFBORDER_RANGE));

    void MoveCamera(TazuGesture gesture, float offset)
    {
        TazuInteractManager.Instance.MoveCamera(gesture.ScreenPos - prePos, offset);
        prePos = gesture.ScreenPos;
    }
}
