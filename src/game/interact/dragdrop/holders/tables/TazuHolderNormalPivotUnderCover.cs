namespace QuorrinWorld.Interact;

/// <summary>A kennel: a plain holder whose contents are drawn with the under-cover material.</summary>
public class TazuHolderNormalPivotUnderCover(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    CoveredContents covered = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd((covered = CoveredContents.InShade(UnitIndex)).Dispose);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        covered.UpdateAllSubNodesState();
    }

    protected override void OnSceneLoadedExtraHandle() => covered.UpdateAllSubNodesState();
}

public class NormalPivotUnderCoverHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
