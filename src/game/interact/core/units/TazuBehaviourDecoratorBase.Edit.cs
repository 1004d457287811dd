using QuorrinWorld.Engine;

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

    /// <summary>
    /// The selection rule of furniture, for an override of <see cref="CanBeSelected"/>. While the room is being edited, a finger finds
    /// the piece only by its drag collider, whatever doors and buttons it has. In play the class's own answer counts.
    /// </summary>
    /// <param name="hit">The hit in question.</param>
    /// <param name="inPlay">The class's own answer.</param>
    /// <param name="evenIfLocked">Whether the drag collider stops a finger even while the piece can't be dragged.</param>
    protected bool SelectsFurniture(DKValue<TazuIndex, RayHit> hit, bool inPlay, bool evenIfLocked = false)
    {
        if (!InEditState) return inPlay;
        if (hit.value.Shape is not { } shape || Sibling<TazuDraggerDecorator>() is not { } dragger) return false;
        return shape == dragger.DragCollider && (evenIfLocked || dragger.CanBeDragged);
    }

    void ListenToEditMode()
    {
        InEditState = UnitInScene is IEditScene { InEditMode: true };    // a piece that is made now has missed the announcement
        On(Events.CHANGE_EDIT_SCENE_EDIT_MODE, OnEditStatChangedHandle);
        On(Events.ON_SCENE_START_TO_HIDE, _ => InEditState = false);    // a character lives on, and the next room is in play
        OnMine(Events.EDIT_FURNITURE_ON_GENERATED, OnGeneratedHandle);
        On(Events.BEGIN_TO_DELETE_EDIT_UNIT, ReadyToDeleteHandle);
    }
}
