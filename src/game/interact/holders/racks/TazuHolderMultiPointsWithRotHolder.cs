using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dish rack: each plate turns upright into its own slot, and takes nothing while it stands there.</summary>
public sealed class TazuHolderMultiPointsWithRotHolder(ITazuUnit inner, int behaviourId) : TazuHolderMultiPointsWithRot(inner, behaviourId)
{
    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        if (GetTargetPoint(placer, worldpos, out var slot)) MoveAndTurnTo(slot, placer, holdRoot, ifImmediately);
        Send(Events.TRY_TO_HIDDEN_COLLIDER, new(placer.UnitIndex, Ecollider.TOHIDDEN));
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.TRY_TO_HIDDEN_COLLIDER, new(placer.UnitIndex, Ecollider.TOSHOW));
    }

    /// <summary>The plate that came last stands in front.</summary>
    protected override List<ITazuUnit> GetOrderedPlacers() => [.. HeldUnits];
}

public class MultiPointsWithRotHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
