namespace QuorrinWorld.Interact;

/// <summary>Furniture that is a toy as well, such as a pet: in play it is carried about like any other thing.</summary>
public class TazuDraggerNormalInheritOrigin_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId)
{
    protected sealed override bool IsToy => true;

    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        base.TouchStartExtraHandle(gesture);
        Send(Events.DRAGNORMALAPPLYORIGIN_TOUCH_START, Listener);
    }

    protected override void TouchEndExtraHandle(TazuGesture gesture) => Send(Events.DRAGNORMALAPPLYORIGIN_TOUCH_END, Listener);
}
