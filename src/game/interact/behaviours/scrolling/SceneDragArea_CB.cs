using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A large fixed thing on which a drag pulls the room about, as a drag on the background does.</summary>
/// <remarks>The finger still taps the thing when it lifts, unless the row says <c>quiet=1</c>: a television keeps its channel.</remarks>
[Reads("quiet", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class SceneDragArea_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Vector2 prePos;

    /// <summary>Whether a drag that pulls the room is no tap.</summary>
    public bool IsQuiet => Row.relatedIntVal != 0;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => prePos = gesture.ScreenPos,
        start: gesture => gesture.WasCarried |= IsQuiet,
        drag: gesture =>
        {
            Pull(gesture.ScreenPos - prePos, offset: 0);
            prePos = gesture.ScreenPos;
        },
        end: gesture => Pull(gesture.Speed, TazuInteractManager.DRAG_OUTOFBORDER_RANGE));

    /// <summary>The room stands still while the finger carries the thing itself, as furniture is while the room is edited.</summary>
    void Pull(Vector2 way, float offset)
    {
        if (Sibling<TazuDraggerDecorator>() is not { IsInHand: true }) TazuInteractManager.Instance.MoveCamera(way, offset);
    }
}
