using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A paddling pool. A tap on the node "trigger" lets water run into it.</summary>
/// <remarks>With <c>water=1</c> in its row, the water runs at first.</remarks>
[Needs("droparea", "min", "max", "trigger", "eff")]
[Needs<TouchShape>("trigger"), Needs<Particles>("eff")]
[Reads("water", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public sealed class TazuHolderFloorBasedSwimmingPool_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropper(inner, behaviourId), ITazuEdit
{
    const int Running = 1, Still = 0;

    RunningWater Water => field ??= new(Listener, Find("eff").Get<Particles>()!);

    FloorBasedSwimmingPoolEditModeHolderDirty Record => State<FloorBasedSwimmingPoolEditModeHolderDirty>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(TurnWater);
    }

    protected internal override void RestoreState() =>
        Water.IsOn = (Record.waterState < 0 ? Row.relatedIntVal : Record.waterState) == Running;

    void TurnWater()
    {
        Water.IsOn = !Water.IsOn;
        Record.waterState = Water.IsOn ? Running : Still;
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape?.Node == Find("trigger"));
}

/// <summary>The water is 1 running, 0 off, -1 never touched.</summary>
public class FloorBasedSwimmingPoolEditModeHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    public int waterState = -1;
}
