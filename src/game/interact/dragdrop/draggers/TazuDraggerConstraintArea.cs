namespace QuorrinWorld.Interact;

/// <summary>A dragger whose unit neither flies to the finger nor grows at the pick-up.</summary>
public class TazuDraggerConstraintArea(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected override void TouchStartTween(TazuGesture gesture) { }

    protected override void TouchEndTween() { }
}
