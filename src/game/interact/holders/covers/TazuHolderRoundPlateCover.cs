using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dish whose cover, a unit of its own, steps aside while something lies on it.</summary>
public sealed class TazuHolderRoundPlateCover(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public const int ROUND_COVER_ID = 28157;

    /// <summary>Null until the scene has loaded, and in a scene without that unit.</summary>
    Node? cover;

    protected override void OnSceneLoadedExtraHandle()
    {
        cover ??= UnitInScene!.SceneUnitDict.Values.FirstOrDefault(unit => unit.TazuUnitCfg.id == ROUND_COVER_ID)?.UnitView.TrsTazu;
        cover?.Active = ContainedUnits.Count == 0;    // the saved contents came before the cover was known
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        cover?.Active = false;
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        cover?.Active = true;
    }
}
