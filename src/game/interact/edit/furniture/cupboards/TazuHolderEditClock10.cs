using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A standing clock with a door in front of a board. A tap on its face, which is on the door, lets it say the time; the open door has
/// no face.
/// </summary>
[Needs(OpenDoor, ShutDoor, Face), Needs<TouchShape>(Face)]
public sealed class TazuHolderEditClock10(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropperWithDoor_EditMode(inner, behaviourId)
{
    const string OpenDoor = "b/1/on", ShutDoor = "f/1", Face = "clocktrigger";

    TouchShape colClock => field ??= Find(Face).Get<TouchShape>()!;

    protected override Type DoorClassType => typeof(ClockDoorCtrl);

    protected override bool NotEditModeCanBeSelected(
        DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape == colClock || base.NotEditModeCanBeSelected(hit, hits);

    protected override void OnClickHandle(TazuGesture gesture)
    {
        base.OnClickHandle(gesture);
        if (gesture.FirstCollider == colClock) Send(Events.TRIGGER_CLOCK_BROADCAST, UnitIndex);
    }

    public sealed class ClockDoorCtrl(int index, TouchShape on, TouchShape off, TazuHolderNAreaDropperWithDoor holder)
        : DoorCtrl(index, on, off, holder)
    {
        protected override void ChangeState(bool state)
        {
            base.ChangeState(state);
            var clock = (TazuHolderEditClock10)Instance;
            clock.Find(OpenDoor).Active = state;
            clock.Find(ShutDoor).Active = clock.colClock.Node.Active = !state;
        }
    }
}
