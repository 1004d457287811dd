using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The door of a piece of furniture that a room can have several of: only what stands in the same piece follows it.
/// In edit mode the door can't be opened.
/// </summary>
public class SameLayerDoorTrigger_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId), ITazuEdit
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.ON_SCENE_LOAD_FINISH, OnSceneLoadedHandle);
        On(Events.EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE, OnEditFurnitureGenearateHandle);
    }

    /// <summary>The initial state waits until the door's receivers exist.</summary>
    protected override void InitState() { }

    protected virtual void OnSceneLoadedHandle(int sceneId)
    {
        if (UnitInScene == null || UnitInScene.TazuSceneCfg.id == sceneId) BeginState();
    }

    /// <param name="furniture">A new piece of furniture, and all units that it consists of.</param>
    protected virtual void OnEditFurnitureGenearateHandle(int furniture, List<int> parts)
    {
        if (furniture != UnitIndex.InsId && parts.Contains(UnitIndex.InsId)) BeginState();
    }

    /// <summary>Applies and announces the initial state.</summary>
    protected virtual void BeginState() => SwitchState = FirstState;

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        !InEditState && base.CanBeSelected(hit, hits);

    protected override void ClickDoorHadle()
    {
        if (!InEditState) base.ClickDoorHadle();
    }

    protected override void TriggerDoorChangeEvent(ESwitchState state) =>
        Send(Events.TRIGGER_SAMELAYER_EVENT_DOOR_STATE, new(UnitIndex, HeldBy, state));
}
