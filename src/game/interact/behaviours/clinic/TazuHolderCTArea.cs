using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The x-ray's bed, which announces who comes and goes. Machine and screens stand before it in the scene.</summary>
[TakesNoTouch]
public sealed class TazuHolderCTArea(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.SET_ANIMAL_ON_MACHINE);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.PICKUP_ANIMAL_FROM_MACHINE);
    }
}

public class CTAreaHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
