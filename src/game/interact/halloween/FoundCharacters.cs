using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Characters whom the child has just found: they leave the strip and appear where they were hidden.</summary>
static class FoundCharacters
{
    public static void Welcome(TazuHolderDecorator hideout, int holdId, Vector3 at, List<int> arrivals)
    {
        GameCore.Modules.AnalyticsModule.Express_FindBojue();
        foreach (var insId in arrivals)
        {
            var arrival = TazuInteractManager.RolePanel?.AddRoleToScene(insId, hideout.UnitInScene);
            if (arrival?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) continue;
            hideout.SetPlacerOnHolder(placer, holdId, at, ifOrder: true, ifImmediately: true);
            (hideout.UnitInScene as AbsTazuScene)?.ReorderFromBegin();
        }
    }
}
