/*
 * A touch on the drag collider produces a random unit from the row's relatedIntVals at the finger,
 * then hands it to the same gesture to be dragged.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fruit bowl: in play, each finger that touches it takes something new out of it.</summary>
[NeedsBefore(typeof(TazuDraggerDecorator))]
[Reads("gives", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class GenerateArea_EditMode_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    public override void InitBehaviour() => OnTouch(Give, on: Sibling<TazuDraggerDecorator>()!.DragCollider?.Node);

    void Give(TazuGesture gesture)
    {
        var place = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos) with { Z = View.Position.Z };
        // When nothing is produced, the touch ends here, without stars, event or drag.
        if (Produce(Chance.OneOf(Row.relatedIntVals), place) is not { } thing) return;
        TazuInteractManager.Instance.PlayStarEffAtPos(place);
        Send(Events.EDITGENERATE_TRIGGER, Listener);
        HandDragTo(thing, gesture);
    }
}
