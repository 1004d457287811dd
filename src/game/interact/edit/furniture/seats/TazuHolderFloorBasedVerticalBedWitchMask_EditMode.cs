using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bed with a curtain. Nobody can be taken out of it while the curtain is drawn.</summary>
/// <remarks>In its row, the second number of <c>angle=0,1</c> leaves the curtain open at first.</remarks>
[Needs(Curtain.Open, Curtain.Drawn), Needs<PolygonShape>(Curtain.Open), Needs<PolygonShape>(Curtain.Drawn)]
public sealed class TazuHolderFloorBasedVerticalBedWitchMask_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderFloorBasedVerticalBed_EditMode(inner, behaviourId)
{
    const string OpenAtFirst = "1";

    Curtain Curtain => field ??= new(View, isOpen =>
    {
        foreach (var sleeper in HeldUnits) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(sleeper.UnitIndex, isOpen));
    });

    FloorBasedVerticalBedWithMaskEditModeHolderDirty Record => State<FloorBasedVerticalBedWithMaskEditModeHolderDirty>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(PullCurtain);
    }

    protected internal override void RestoreState() =>
        Curtain.DoorState = Record.state ?? Row.relatedStrVals.ElementAtOrDefault(1) == OpenAtFirst;

    void PullCurtain()
    {
        Curtain.Pull();
        Record.state = Curtain.DoorState;
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null && Curtain.CheckInputValid(hit.value.Shape), evenIfLocked: true);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(placer.UnitIndex, Curtain.DoorState));
    }
}

/// <summary>Whether the curtain is open; null until it was pulled.</summary>
public class FloorBasedVerticalBedWithMaskEditModeHolderDirty(int behaviourID) : FloorBasedVerticalBedEditModeHolderDirty(behaviourID)
{
    public bool? state;
}
