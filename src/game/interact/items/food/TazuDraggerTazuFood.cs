namespace QuorrinWorld.Interact;

/// <summary>Carries food. A tap on a food that has a slice cuts it instead of putting it back.</summary>
public class TazuDraggerTazuFood(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected TazuPlacerTazuFood? foodplacer => field ??= Sibling<TazuPlacerTazuFood>();

    protected override bool OnTouchStartUnitCheck(TazuGesture gesture) => gesture.IsOn(UnitIndex) && base.OnTouchStartUnitCheck(gesture);

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (IsTap(gesture) && foodplacer?.CanBeSliced() == true) Cut();
        else base.TouchEndHandle(gesture);
    }

    void Cut()
    {
        EndHold();
        View.Position = pickedUpAt;
        Send(Events.TRIGGER_TAZUFOOD_CLICK_CHANGE, UnitIndex);
    }
}
