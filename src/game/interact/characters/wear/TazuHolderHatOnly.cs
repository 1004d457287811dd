using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Interact;

/// <summary>A hat stand: of all that can be worn it takes only hats. Its row decides about other things.</summary>
public sealed class TazuHolderHatOnly(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) =>
        placer is not TazuPlacerRoleRelated_RoleWear
        {
            PlacerType: EPlacerType.RoleRelated_RoleWear,
            WearData.WearType: not ERoleWearType.Head,
        };
}

public class HatOnlyReplacedHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
