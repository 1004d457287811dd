using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A large fixed thing on which a drag pulls the room about, as a drag on the background does.</summary>
/// <remarks>
/// The finger still taps the thing when it lifts. With <c>quiet=1</c> in the row it doesn't once it has pulled the room: a television
/// keeps its channel.
/// </remarks>
[Reads("quiet", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class SceneDragArea_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Pixels by which a tap may slip sideways. Up or down it may slip further: a blind is pulled down by its hem.</summary>
    const float Slip = 60;

    float downX;
    Vector2 prePos;

    /// <summary>Whether a drag that pulls the room is no tap.</summary>
    public bool IsQuiet => Row.relatedIntVal != 0;

    public override void InitBehaviour() => FollowFinger(
        down: gesture => (prePos, downX) = (gesture.ScreenPos, gesture.ScreenPos.X),
        drag: gesture =>
        {
            gesture.HasPulledRoom |= IsQuiet && MathF.Abs(gesture.ScreenPos.X - downX) > Slip;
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
