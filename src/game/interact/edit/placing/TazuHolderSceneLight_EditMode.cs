using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The rail below the ceiling, from which lamps hang. What decorates them is drawn in front of all lamps.</summary>
public class TazuHolderSceneLight_EditMode(ITazuUnit inner, int behaviourId) : FurnitureSurface(inner, behaviourId)
{
    protected override bool IsForMe(TazuPlacerDecoratorBase piece) => piece.PlacerType == EPlacerType.TopLight_EditMode;

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        IsForMe(placer) && base.GetHolderFilterCondition(placer, raycast);
}

public class SceneLightEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
