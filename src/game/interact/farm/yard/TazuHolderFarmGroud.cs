namespace QuorrinWorld.Interact;

/// <summary>The farm's ground, on which a thing that has fallen sometimes leaves another one behind.</summary>
public sealed class TazuHolderFarmGroud(ITazuUnit inner, int behaviourId) : TazuHolderDropperCatcherBase(inner, behaviourId)
{
    protected override void DroppOver(TazuIndex unit)
    {
        if (TazuInteractManager.Instance.UnitOf(unit.InsId)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } fallen)
            Litter.MaybeLeave(fallen, on: this);
    }
}

/// <summary>What things leave behind where they land, on the ground and in the pen.</summary>
static class Litter
{
    const int OneLandingIn = 3;

    public static void MaybeLeave(TazuPlacerDecoratorBase fallen, TazuHolderDecorator on)
    {
        // Other placers keep a wear row, a food or a sound in the same field.
        if (fallen.PlacerType is not (EPlacerType.Place_Create_Thing or EPlacerType.RoleRelatedPlacer)) return;
        var row = fallen.PlacerBehaviourCfg.relatedIntVal;
        if (row == 0 || !Chance.OneIn(OneLandingIn)) return;

        var product = TazuInteractUtils.Instance.GenerateSceneUnit(row, on.UnitInScene);
        if (product?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        var place = placer.UnitView.TrsTazu.Position = fallen.UnitView.TrsTazu.Position;
        on.SetPlacerOnHolder(placer, HoldId.Polygon, place, ifOrder: true, ifImmediately: false);
        (on.UnitInScene as AbsTazuScene)?.ReorderFromBegin();
    }
}
