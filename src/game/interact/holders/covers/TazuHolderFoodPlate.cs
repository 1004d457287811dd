namespace QuorrinWorld.Interact;

/// <summary>A plate. It takes food or, while it is empty, another plate, which covers it.</summary>
public sealed class TazuHolderFoodPlate(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.EDIT_FURNITURE_ON_GENERATED, SceneLoadedHandle_Internal);    // a plate from the edit panel misses the scene's load
    }

    protected override bool IfPlacerIsCover(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<TazuHolderDecorator>()?.HolderType == EHolderType.FoodPlate;

    protected override bool CheckPlacerValidation(TazuPlacerDecoratorBase placer)
    {
        if (ifSetCover) return false;
        return IfPlacerIsCover(placer) ? ContainedUnits.Count == 0 : placer is TazuPlacerRoleRelated { ifEatable: true };
    }
}

public class FoodPlateHolderDirty(int behaviourID) : AreaDropperWithCoverHolderDirty(behaviourID);
