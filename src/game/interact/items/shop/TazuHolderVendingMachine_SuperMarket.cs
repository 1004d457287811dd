using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A vending machine: a thing that is tapped through the pane drops, and stays in the machine until it is taken out. Each
/// drop is as long as the way from the drawing's origin down to its "droppoint".
/// </summary>
[Needs("droparea", "min", "max", AbsTazuUnit.DROP_NODE_NAME)]
[Needs<PolygonShape>("droparea")]
public sealed class TazuHolderVendingMachine_SuperMarket(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    [Sound] const int DropSound = 1202;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.SUPERMARKET_VENDINGMACHINE_CLICK, TriggerUnitDropHandle);
    }

    protected override bool RollbackPlacerPlaceCheck(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return true;
    }

    /// <param name="tap">The unit id of the machine that is meant, and all hits of the tap.</param>
    void TriggerUnitDropHandle(List<DKValue<TazuIndex, RayHit>> hits)
    {
        var chosen = hits.Select(hit => hit.key).FirstOrDefault(ContainedUnits.ContainsKey);
        var manager = TazuInteractManager.Instance;
        if (manager.UnitOf(chosen.InsId)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } item) return;
        if (manager.UnitTweeners.ContainsKey(chosen)) return;    // it is falling already

        var target = item.UnitView.TrsTazu.Position + Outermost.GetDragEndValidatePos() - View.Position;
        PlaySound(DropSound);
        AnimRoutine(item, target.AsVector2(), ifImmediately: false);
        SetPlacerDirtyHandle(item, target);
    }
}

public class SuperMarketVendingMachineHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
