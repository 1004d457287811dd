namespace QuorrinWorld.Interact;

/// <summary>An aquarium, a glass case: all contents, however deeply nested, are drawn with the under-cover material.</summary>
public class TazuHolderAreaDropperUnderCover(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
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

public class AreaDropperUnderCoverHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
