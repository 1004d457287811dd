using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A ring to sit in. It can be carried with its rider, and takes one only while it lies somewhere.</summary>
public sealed class TazuHolderSwimmingRing(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    public TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    public TazuPlacerSwimmingRing? PlacerIns => field ??= Sibling<TazuPlacerSwimmingRing>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        DraggerIns?.CanBeSelected(hit, hits) == true;

    protected override bool Wants(TazuPlacerDecoratorBase placer)
    {
        if (PlacerIns?.PlacerHolder is null or TazuHolderRoleNew) return false;
        if (TazuInteractUtils.WithContents(placer.UnitIndex.InsId).Skip(1).Any(TazuHolderRoleNew.IsCharacter)) return false;
        return placer.Outermost.GetTargetBehaviourDecorator<TazuHolderSwimmingRing>() == null;
    }
}

public class SwimmingRingHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);

/// <summary>Such a ring lies on floors only, and a character takes it only while it is empty.</summary>
public sealed class TazuPlacerSwimmingRing(ITazuUnit inner, int behaviourId) : FloorsOnlyPlacer(inner, behaviourId)
{
    protected override bool PlaceValid() => Sibling<TazuHolderSwimmingRing>() is not { ContainedUnits.Count: > 0 };
}
