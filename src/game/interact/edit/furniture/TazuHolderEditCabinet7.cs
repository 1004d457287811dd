using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cupboard with one door in front of all its shelves. While it is shut, nothing goes in or out.</summary>
/// <remarks>The door is the front of lane 2. With <c>open=1</c> in the row it stands open at first.</remarks>
[Needs("droparea", "min", "max", Shut, Open), Needs<PolygonShape>(Shut), Needs<PolygonShape>(Open)]
[Reads("open", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public class TazuHolderEditCabinet7(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropperNDropareas_EditMode(inner, behaviourId)
{
    const string Shut = "f/2/off", Open = "f/2/on";

    LeafDoor Door => field ??= new(Find(Open).Get<TouchShape>()!, Find(Shut).Get<TouchShape>()!, isOpen =>
    {
        Send(Events.EDITCABINET6_STATE_CHANGED, new(Listener, isOpen));
        foreach (var lane in AllDropNodes.Keys) SetBehindDoor(lane, isOpen);
    });

    EditCabinet7HolderDirty Record => State<EditCabinet7HolderDirty>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected internal override void RestoreState() => Door.DoorState = Record.doorState ?? Row.relatedIntVal == 1;

    protected virtual void OnClickHandle(TazuGesture gesture)
    {
        if (!Door.CheckInputValid(gesture.FirstCollider)) return;
        Door.DoorState = !Door.DoorState;
        Record.doorState = Door.DoorState;
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null && Door.CheckInputValid(hit.value.Shape));

    protected override bool IsOpen(IReorder lane) => Door.DoorState;

    /// <summary>What comes home behind the shut door stays there until the door is opened.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!Door.DoorState) SetBehindDoor(SetDict[placer.UnitIndex], isOpen: false);
    }
}

/// <summary>Whether the door is open; null until it was moved.</summary>
public class EditCabinet7HolderDirty(int behaviourID) : NAreaDropperNDroparesEditHolderDirty(behaviourID)
{
    public bool? doorState;
}
