using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bookcase: each of its books has a place of its own, and is shut when it is put there.</summary>
public sealed class ThenBookClose(ITazuUnit inner, int behaviourId) : TazuHolderMultiPointsWithRot(inner, behaviourId)
{
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        Send(Events.TRY_TO_OPENCLOSE_BOOK, new(placer.UnitIndex, Ebook.CLOSE));
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    /// <summary>Opens every book that is picked up in the scene, from whichever holder.</summary>
    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        Send(Events.TRY_TO_OPENCLOSE_BOOK, new(pickUp.key, Ebook.OPEN));
        base.RemovePlacerFromHolderHandle(pickUp);
    }
}

public class Books_HolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
