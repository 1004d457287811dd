using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Keeping the holder's record up to date.</remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>This holder's node in the default-placement tree; null when the holder has no default contents.</summary>
    public UnitRollbackData? DefaultRollbackDict { get; set; }

    /// <summary>Whether changes of the contents are written to the record: false while the scene is being loaded or left.</summary>
    public bool ifDirtyValid { get; set; }

    /// <summary>True while a saved or reset unit is put back: the unit goes straight to its position, without falling.</summary>
    public bool ifLoadDirtyState { get; set; }

    /// <summary>The world position at which the unit that was placed last rests, or is going to rest.</summary>
    protected Vector3 tarDropPos { get; private set; }

    public override void GenerateDirty()
    {
        DefaultRollbackDict = DefRollbackData[UnitIndex.InsId];    // holders with default contents are the root's children
        base.GenerateDirty();
    }

    public override void DirtyFirstCreatedHandle()
    {
        if (!HadAnotherHolder) LoadDefDirty();
        OpDirty = true;
        SetDirty(true);
    }

    /// <summary>Whether the unit was saved with a holder of another kind, and so has had its default contents.</summary>
    bool HadAnotherHolder =>
        DirtyData.DirtyDatas.Any(saved => saved.Value is AbsHolderDirty && !TazuUnitCfg.behaviourID.Contains(saved.Key));

    /// <summary>Fills a new record with the default contents that the row lists. A loaded record never gets them again.</summary>
    protected virtual void LoadDefDirty() => (BehaviourDirty as AbsHolderDirty)?.LoadInitPlacers(this);

    void ListenForSaves()
    {
        // A holder that is created during play, such as a plate, finds its scene already loaded.
        if (IsSceneReady) ifDirtyValid = true;
        On(Events.ON_SCENE_START_TO_HIDE, OnSceneStartHideHandle);
        On(Events.SAVE_SCENE_DIRTY, OnSaveSceneDirtyHandle);
        On(Events.ON_SCENE_LOAD_FINISH, OnSceneLoadedHandle);
        OnMine(Events.UPDATE_HOLDER_DIRTYVALID_STATE, ChangeDirtyValidStateHandle);
        On(Events.UPDATE_DIRTYVALID_STATE, UpdateDirtyValidStateHandle);
    }

    protected virtual void ChangeDirtyValidStateHandle(bool isValid)
    {
        ifDirtyValid = isValid;
    }

    protected virtual void UpdateDirtyValidStateHandle(int insId, bool isValid)
    {
        if (insId == UnitIndex.InsId) ifDirtyValid = isValid;
    }

    protected virtual void OnSceneLoadedHandle(int sceneId)
    {
        if (UnitInScene?.TazuSceneCfg.id == sceneId) SceneLoadedHandle_Internal();
    }

    /// <summary>Furniture from the panel has missed the loading of its scene.</summary>
    public override void OnGeneratedHandle() => SceneLoadedHandle_Internal();

    /// <summary>Turns saving on for this holder and for every holder inside it.</summary>
    protected virtual void SceneLoadedHandle_Internal()
    {
        ifDirtyValid = true;
        foreach (var insId in TazuInteractUtils.WithContents(UnitIndex.InsId).Skip(1))
            Send(Events.UPDATE_DIRTYVALID_STATE, new(insId, true));
        OnSceneLoadedExtraHandle();
    }

    /// <summary>Hook: the scene is loaded, and the holder has its saved contents.</summary>
    protected virtual void OnSceneLoadedExtraHandle() { }

    protected virtual void OnSaveSceneDirtyHandle(int sceneId)
    {
        if (UnitInScene?.TazuSceneCfg.id != sceneId) return;
        SetDirty(true);
        SaveSceneDirtyExtraHandle();
    }

    /// <summary>Hook: the scene is being left, and the record has been handed to the manager.</summary>
    protected virtual void SaveSceneDirtyExtraHandle() => Def_SaveSceneDirtyExtraHandle();

    /// <summary>Turns saving off, so that tearing down the scene doesn't empty the record.</summary>
    protected void Def_SaveSceneDirtyExtraHandle() => ifDirtyValid = false;

    /// <summary>Hook: some scene is about to be left for another.</summary>
    protected virtual void OnSceneStartHideHandle(int scene, int next) { }

    /// <summary>
    /// Writes a held unit's position to the record: the target of <see cref="Settle"/> or <see cref="Fall"/>, else where
    /// the unit is now. When another tween of the unit is running, the position is written again at its end.
    /// </summary>
    protected virtual void Remember(TazuPlacerDecoratorBase placer)
    {
        SetPlacerDirtyHandle(placer, placer.RestingPlace);
        if (placer.IsHeadingSomewhere || !TazuInteractManager.Instance.UnitTweeners.TryGetValue(placer.UnitIndex, out var tween)) return;
        tween.OnComplete(() =>
        {
            if (placer.PlacerHolder == this) SetPlacerDirtyHandle(placer, placer.RestingPlace);
        });
    }

    /// <summary>Writes a world position to the record as a held unit's resting place. Every placement and fall comes here.</summary>
    protected virtual void SetPlacerDirtyHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        tarDropPos = worldpos;
        if (!ifDirtyValid || placer.PlacerHolder != this || BehaviourDirty is not AbsHolderDirty record) return;
        record.DefaultSetDirtyFromUnit(placer, worldpos);
        Save();
    }

    /// <summary>Removes a unit from the record.</summary>
    protected void Forget(TazuPlacerDecoratorBase placer)
    {
        if (!ifDirtyValid || !TazuInteractManager.Instance.AllUnitDict.ContainsKey(placer.UnitIndex)) return;
        (BehaviourDirty as AbsHolderDirty)?.SetRemovedDirty(this, placer.Outermost);
        Save();
    }
}
