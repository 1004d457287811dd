namespace QuorrinWorld.Interact;

/// <summary>Carries food. A tap on a food that has a slice cuts it instead of putting it back.</summary>
public class TazuDraggerTazuFood(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected TazuPlacerTazuFood? foodplacer => field ??= Sibling<TazuPlacerTazuFood>();

    protected override bool OnTouchStartUnitCheck(TazuGesture gesture) => gesture.IsOn(UnitIndex) && base.OnTouchStartUnitCheck(gesture);

    public override void OnTouchEndUnit(TazuGesture gesture)
    {
        // A food that a crate has just put into the hand is not the touch's first hit, and stays whole.
        var isTap = IsInHand && IsMine(gesture) && gesture.IsOn(UnitIndex) && !gesture.HasDragged;
        if (isTap && foodplacer?.CanBeSliced() == true) Cut();
        else base.OnTouchEndUnit(gesture);
    }

    void Cut()
    {
        EndHold();
        View.Position = pickedUpAt;
        Send(Events.TRIGGER_TAZUFOOD_CLICK_CHANGE, UnitIndex);
    }
}
