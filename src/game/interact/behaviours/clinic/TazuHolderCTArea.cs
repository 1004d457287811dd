using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The x-ray's bed, which announces who comes and goes. Machine and screens stand before it in the scene.</summary>
[TakesNoTouch]
public sealed class TazuHolderCTArea(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        if (base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately) is not { } holdRoot) return null;
        Send(Events.SET_ANIMAL_ON_MACHINE);
        return holdRoot;
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        base.RemovePlacerFromHolderHandle(pickUp);
        if (pickUp.value == UnitIndex) Send(Events.PICKUP_ANIMAL_FROM_MACHINE);
    }
}

public class CTAreaHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
