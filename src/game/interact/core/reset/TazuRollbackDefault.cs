namespace QuorrinWorld.Interact;

/// <summary>
/// Back into the holder where the unit belongs, or to where it hung free when the scene was first seen; gone when it
/// belongs nowhere, or in another scene.
/// </summary>
public class TazuRollbackDefault(ITazuUnit inner, int behaviourId) : TazuRollbackDecoratorBase(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        if (data.value is { } place && TazuIndex.TryFindIndByInsId(place.Parent, out var holder) && UnitInScene?.SceneUnitDict.ContainsKey(holder) == true)
        {
            Send(Events.HOLDER_ROLLBACK_INIT_PLACER, new(place.Parent, place.insId, null));
            return;
        }
        if (UnitInScene is { } scene && TazuIndex.SceneIndDict.GetValueOrDefault(scene.TazuSceneCfg.id)?.Contains(UnitIndex.InsId) == true)
        {
            StandFreeAgain(scene);
            return;
        }
        DeleteUnitExtraHandle();
        DeleteUnit();
    }

    void StandFreeAgain(ITazuScene scene)
    {
        var view = UnitView.TrsTazu;
        view.SetParent(scene.TazuScene);
        Outermost.LoadDefUnitRotAndScaleData();
        Outermost.LoadDefPosData();
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, view.Position, TazuHolderDecorator.PuffScale);
        (scene as AbsTazuScene)?.ReorderFromBegin();
    }

    /// <summary>The unit is about to be gone.</summary>
    public virtual void DeleteUnitExtraHandle() { }
}
