namespace QuorrinWorld.Interact;

/// <summary>The rail below the ceiling, from which lamps hang. What decorates them is drawn in front of all lamps.</summary>
public class TazuHolderSceneLight_EditMode(ITazuUnit inner, int behaviourId)
    : FurnitureSurface<TazuPlacerTopLight_EditMode>(inner, behaviourId)
{
    protected override List<ITazuUnit> GetOrderedPlacers() =>
        [.. base.GetOrderedPlacers().OrderBy(unit => unit.GetTargetBehaviourDecorator<TazuDraggerTopDecorate_EditMode>() != null)];
}

public class SceneLightEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
