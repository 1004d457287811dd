namespace QuorrinWorld.Interact;

public abstract partial class TazuHolderDecorator
{
    /// <summary>The places of what belongs into it.</summary>
    public UnitRollbackData? DefaultRollbackDict { get; set; }

    /// <summary>Whether it writes down what it takes and what it loses: not while its scene is being built or left.</summary>
    public bool ifDirtyValid { get; set; }

    /// <summary>True while it gets back what it held: that lies where it lay, without falling there.</summary>
    public bool ifLoadDirtyState { get; set; }

    public override void GenerateDirty()
    {
        base.GenerateDirty();
        if (DefaultRollbackDict == null && BehaviourDirty is NormalHolderDirty record) record.LoadInitPlacers(this);
    }

    public override void DirtyFirstCreatedHandle()
    {
        LoadDefDirty();
        OpDirty = true;
        SetDirty(true);
    }

    /// <summary>Its record is new: puts in what its row says.</summary>
    protected virtual void LoadDefDirty() => (BehaviourDirty as AbsHolderDirty)?.LoadInitPlacers(this);

    void ListenForSaves()
    {
        // A holder that is made during play, such as a plate, finds its scene ready.
        ifDirtyValid = UnitInScene is { } scene && TazuInteractManager.Instance.TazuSceneDict.ContainsKey(scene.TazuSceneCfg.id);
        On(Events.ON_SCENE_LOAD_FINISH, OnSceneLoadedHandle);
        On(Events.SAVE_SCENE_DIRTY, OnSaveSceneDirtyHandle);
        On(Events.ON_SCENE_START_TO_HIDE, OnSceneStartHideHandle);
        On(Events.UPDATE_HOLDER_DIRTYVALID_STATE, state => Switch(state.key.InsId, state.value));
        On(Events.UPDATE_DIRTYVALID_STATE, state => Switch(state.key, state.value));
    }

    void Switch(int insId, bool isValid)
    {
        if (insId == UnitIndex.InsId) ifDirtyValid = isValid;
    }

    protected virtual void OnSceneLoadedHandle(int sceneId)
    {
        if (UnitInScene?.TazuSceneCfg.id == sceneId) SceneLoadedHandle_Internal();
    }

    /// <summary>From now on everything that happens here, and in what lies here, is the child's doing.</summary>
    protected virtual void SceneLoadedHandle_Internal()
    {
        ifDirtyValid = true;
        foreach (var insId in TazuInteractUtils.WithContents(UnitIndex.InsId).Skip(1)) Send(Events.UPDATE_DIRTYVALID_STATE, new(insId, true));
        OnSceneLoadedExtraHandle();
    }

    /// <summary>Its scene is there, and everything that it holds.</summary>
    protected virtual void OnSceneLoadedExtraHandle() { }

    void OnSaveSceneDirtyHandle(int sceneId)
    {
        if (UnitInScene?.TazuSceneCfg.id != sceneId) return;
        SetDirty(true);
        SaveSceneDirtyExtraHandle();
    }

    /// <summary>Its scene is saved; what happens while it is left doesn't count.</summary>
    protected virtual void SaveSceneDirtyExtraHandle() => ifDirtyValid = false;

    /// <summary>A scene is left for another one.</summary>
    protected virtual void OnSceneStartHideHandle(DKValue<int, int> change) { }

    /// <summary>Writes down where a unit lies.</summary>
    protected void Remember(TazuPlacerDecoratorBase placer)
    {
        if (!ifDirtyValid || BehaviourDirty is not AbsHolderDirty record) return;
        (record.setTarUnit, record.TempDropPos) = (placer.Outermost, tarDropPos);
        Save();
        (record.setTarUnit, record.TempDropPos) = (null, null);
    }

    void Forget(TazuIndex index)
    {
        RemovePath(UnitIndex.InsId, index.InsId);
        if (!ContainedUnits.Remove(index) || !ifDirtyValid || !TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var unit)) return;
        (BehaviourDirty as AbsHolderDirty)?.SetRemovedDirty(this, unit);
        Save();
    }
}
