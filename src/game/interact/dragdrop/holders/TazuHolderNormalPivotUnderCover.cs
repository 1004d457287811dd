using System.Numerics;
using QuorrinWorld.Engine;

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

    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        if (base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately) is not { } holdRoot) return null;
        covered.Shade();
        return holdRoot;
    }

    protected override void OnSceneLoadedExtraHandle() => covered.Shade();
}

public class NormalPivotUnderCoverHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
