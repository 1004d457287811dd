using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The door of a piece of furniture that a room can have several of: only what stands in the same piece follows it.
/// While the room is being furnished it can't be opened.
/// </summary>
public class SameLayerDoorTrigger_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId), ITazuEdit
{
    /// <summary>Only once those who follow it are there.</summary>
    protected override void InitState()
    {
        OnSceneReady(BeginState);
        On(Events.EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE, OnEditFurnitureGenearateHandle);
    }

    void OnEditFurnitureGenearateHandle(DKValue<int, List<int>> furniture)
    {
        if (furniture.key != UnitIndex.InsId && furniture.value.Contains(UnitIndex.InsId)) BeginState();
    }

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
