using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A fruit bowl: in play, each finger that touches it takes something new out of it.</summary>
[NeedsBefore(typeof(TazuDraggerDecorator))]
[Reads("gives", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class GenerateArea_EditMode_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    /// <summary>How far to each side a fruit may land that is only tapped out of the bowl. All on one spot would look like one.</summary>
    const float Scatter = 0.9f;

    public override void InitBehaviour() => OnTouch(Give, on: Sibling<TazuDraggerDecorator>()!.DragCollider?.Node);

    void Give(TazuGesture gesture)
    {
        var finger = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos);
        var place = new Vector3(finger.X + Chance.Between(-Scatter, Scatter), finger.Y, View.Position.Z);
        if (Produce(Chance.OneOf(Row.relatedIntVals), place) is not { } thing) return;
        TazuInteractManager.Instance.PlayStarEffAtPos(place);
        Send(Events.EDITGENERATE_TRIGGER, Listener);
        HandDragTo(thing, gesture);
    }
}
