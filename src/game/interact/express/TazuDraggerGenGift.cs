namespace QuorrinWorld.Interact;

/// <summary>A gift box is carried like any thing, and a tap opens it.</summary>
public sealed class TazuDraggerGenGift(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        if (IsTap(gesture)) Send(Events.TAKE_THE_ITEM_FROM_THE_GIFT_CASE, UnitIndex);
    }
}
