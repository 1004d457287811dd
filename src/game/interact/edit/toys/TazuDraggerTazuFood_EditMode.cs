namespace QuorrinWorld.Interact;

/// <summary>Food that comes with the furniture. A tap on a food that has a slice cuts it instead of putting it back.</summary>
public sealed class TazuDraggerTazuFood_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    protected override bool OnTouchStartUnitCheck(TazuGesture gesture) => gesture.IsOn(UnitIndex) && base.OnTouchStartUnitCheck(gesture);

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (IsTap(gesture) && Sibling<TazuPlacerTazuFood>()?.CanBeSliced() == true) Cut();
        else base.TouchEndHandle(gesture);
    }

    void Cut()
    {
        EndPress();
        EndHold();
        View.Position = pickedUpAt;
        Send(Events.TRIGGER_TAZUFOOD_CLICK_CHANGE, UnitIndex);
    }
}
