namespace QuorrinWorld.Interact;

/// <summary>A bookcase: each of its books has a place of its own, and is shut when it is put there.</summary>
public sealed class ThenBookClose(ITazuUnit inner, int behaviourId) : TazuHolderMultiPointsWithRot(inner, behaviourId)
{
    /// <summary>Also opens every book that is picked up in the scene, from whichever holder.</summary>
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.START_MOVE_PLACER_FROM_HOLDER, (thing, _) => Send(Events.TRY_TO_OPENCLOSE_BOOK, new(thing, Ebook.OPEN)));
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.TRY_TO_OPENCLOSE_BOOK, new(placer.UnitIndex, Ebook.CLOSE));
    }
}

public class Books_HolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
