using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A toilet. With its lid open, somebody can sit down on it; a thing is flushed, and comes out again where it belongs.
/// </summary>
/// <remarks>With <c>open=1</c> in its row, the lid is open at first.</remarks>
[Needs(Open, Shut), Needs<PolygonShape>(Open), Needs<PolygonShape>(Shut)]
[Reads("open", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public sealed class TazuHolderFloorBasedClosestool_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderFloorBasedRplacedOnce_EditMode(inner, behaviourId)
{
    const string Open = "on", Shut = "off";
    const int IsOpen = 1, IsShut = 0;
    const float SmallestScale = 0.001f;

    [Sound] const int Flushing = 6535;

    LeafDoor Lid => field ??= new(Find(Open).Get<TouchShape>()!, Find(Shut).Get<TouchShape>()!, isOpen =>
    {
        Send(Events.FLOORBASEDCLOSETOOL_STATE_CHANGED, new(Listener, isOpen));
        UsedHoldRootDict.Values.First().Active = isOpen;
    });

    FloorBasedClosestoolEditModeHolderDirty Record => State<FloorBasedClosestoolEditModeHolderDirty>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(MoveLid);
    }

    protected internal override void RestoreState()
    {
        var wasMoved = Record.doorState != FloorBasedClosestoolEditModeHolderDirty.DEF_STAT_VAL;
        Lid.DoorState = (wasMoved ? Record.doorState : Row.relatedIntVal) == IsOpen;
    }

    /// <summary>The lid doesn't move while somebody or something is in the toilet.</summary>
    void MoveLid()
    {
        if (ContainedUnits.Count > 0) return;
        Lid.DoorState = !Lid.DoorState;
        Record.doorState = Lid.DoorState ? IsOpen : IsShut;
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null);

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId) =>
        base.CanPlacerPutOnThisHolder(placer, out validHoldId) && Lid.DoorState;

    /// <summary>Nothing is flushed that would stay in the drain, or by a child who only furnishes the room.</summary>
    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer.IsCharacter || (!InEditState && CanBeGivenBack(placer));

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        if (ifImmediately || placer.IsCharacter) base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately);
        else Flush(placer);
    }

    void Flush(TazuPlacerDecoratorBase thing)
    {
        PlaySound(Flushing);
        var drain = GetDropOffset(thing);
        Settle(thing, drain, ifImmediately: false, view => new Sequence(view)
            .Append(ArcTo(view, drain))
            .Join(view.ScaleTo(SmallestScale, GameConfig.PLACER_POINT_SET_DURATION).SetEase(Ease.Linear)), atRest: () =>
        {
            if (!ifDisposed) GiveBack(thing.UnitIndex);    // when the scene is left, the thing is saved in the toilet
        });
    }
}

/// <summary>The lid is 1 open, 0 shut, -1 never moved.</summary>
public class FloorBasedClosestoolEditModeHolderDirty(int behaviourID) : FloorBasedReplacedOnceEditModeHolderDirty(behaviourID)
{
    public const int DEF_STAT_VAL = -1;

    public int doorState = DEF_STAT_VAL;
}
