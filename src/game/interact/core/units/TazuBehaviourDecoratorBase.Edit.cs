namespace QuorrinWorld.Interact;

// The members of ITazuEdit, for every behaviour that names that interface. The others never hear of edit mode.
public abstract partial class TazuBehaviourDecoratorBase
{
    /// <inheritdoc cref="ITazuEdit.InEditState"/>
    public bool InEditState { get; protected set; }

    /// <inheritdoc cref="ITazuEdit.OnEditStatChangedHandle"/>
    public virtual void OnEditStatChangedHandle(ITazuScene scene)
    {
        if (scene == TazuInteractManager.Instance.CurScene) InEditState = scene is IEditScene { InEditMode: true };
    }

    /// <inheritdoc cref="ITazuEdit.OnGeneratedHandle"/>
    public virtual void OnGeneratedHandle() { }

    /// <inheritdoc cref="ITazuEdit.ReadyToDeleteHandle"/>
    public virtual void ReadyToDeleteHandle(TazuIndex furniture) { }

    void ListenToEditMode()
    {
        On(Events.CHANGE_EDIT_SCENE_EDIT_MODE, OnEditStatChangedHandle);
        OnMine(Events.EDIT_FURNITURE_ON_GENERATED, OnGeneratedHandle);
        On(Events.BEGIN_TO_DELETE_EDIT_UNIT, ReadyToDeleteHandle);
    }
}
