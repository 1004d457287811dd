namespace QuorrinWorld.Interact;

/// <summary>Carried without flying to the finger and without growing.</summary>
public class TazuDraggerConstraintArea(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected override void TouchStartTween(TazuGesture gesture) { }

    protected override void TouchEndTween() { }
}
