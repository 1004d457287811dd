using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shower with a curtain. While that is open, a tap on the node "trigger" turns the water on and off.</summary>
/// <remarks>In its row, <c>state=1,0</c> lets the water run and draws the curtain at first.</remarks>
[Needs("trigger", "water", "bubble", Curtain.Open, Curtain.Drawn)]
[Needs<TouchShape>("trigger"), Needs<PolygonShape>(Curtain.Open), Needs<PolygonShape>(Curtain.Drawn)]
[Needs<Particles>("water"), Needs<Particles>("bubble")]
[Reads("state", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public sealed class TazuHolderFloorBasedVerticalShower_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropper(inner, behaviourId), ITazuEdit
{
    const int Yes = 1, No = 0;

    Curtain Curtain => field ??= new(View);

    RunningWater Water => field ??= new(Listener, Find("water").Get<Particles>()!, Find("bubble").Get<Particles>()!);

    FloorBasedVerticalShowerEditModeHolderDirty Record => State<FloorBasedVerticalShowerEditModeHolderDirty>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(Answer);
    }

    protected override void LoadDefDirty()
    {
        base.LoadDefDirty();
        (Record.waterState, Record.doorState) = (StateInRow(0), StateInRow(1));
    }

    int StateInRow(int entry) => Row.relatedStrVals.ElementAtOrDefault(entry) == "1" ? Yes : No;

    protected internal override void RestoreState() =>
        (Water.IsOn, Curtain.DoorState) = (Record.waterState == Yes, Record.doorState == Yes);

    void Answer(TazuGesture gesture)
    {
        if (Curtain.CheckInputValid(gesture.FirstCollider)) Curtain.Pull();
        else Water.IsOn = !Water.IsOn;
        (Record.waterState, Record.doorState) = (Water.IsOn ? Yes : No, Curtain.DoorState ? Yes : No);
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape is { } shape && Answers(shape));

    bool Answers(TouchShape shape) => Curtain.CheckInputValid(shape) || (Curtain.DoorState && shape.Node == Find("trigger"));
}

/// <summary>Water and curtain: 1 on or open, 0 off or drawn, -1 never touched.</summary>
public class FloorBasedVerticalShowerEditModeHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    public int waterState = -1, doorState = -1;
}
