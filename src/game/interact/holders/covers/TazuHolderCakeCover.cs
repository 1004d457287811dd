using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cake stand. Whatever is put on it counts as closing the cover, and whatever is lifted as opening it.</summary>
public sealed class TazuHolderCakeCover(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        Send(Events.PUT_DOWN_CAKE_COVER, new(UnitIndex, 0));
        return base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        if (pickUp.value == UnitIndex) Send(Events.PUT_UP_CAKE_COVER, new(UnitIndex, 0));
        base.RemovePlacerFromHolderHandle(pickUp);
    }
}
