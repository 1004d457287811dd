using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A fridge. A tap opens or shuts its door, and nothing goes in or out while it is shut. It is also shut while the room is edited, and
/// then opens again if it stood open.
/// </summary>
/// <remarks>
/// In the row, <c>door=f/1/on,f/1/off</c> names the open and the shut door. A third entry, such as <c>b/light|f/cake</c>, names what
/// shows only while the door is open.
/// </remarks>
[Reads("door", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public sealed class TazuHolderEditElectric9(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropper_EditMode(inner, behaviourId)
{
    LeafDoor Door => field ??= new(DoorInRow(0), DoorInRow(1), isOpen =>
    {
        foreach (var cover in DoorCover) cover.Active = isOpen;
        foreach (var unit in ContainedUnits.Keys) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(unit, isOpen));
        Send(Events.EDITELECTRIC9_DOOR_STATE_CHANGED, new(Listener, isOpen));
    });

    Node[] DoorCover => field ??= [.. Row.relatedStrVals.ElementAtOrDefault(2)?.Split('|').Select(Find) ?? []];

    EditElectric9HolderDirty Record => State<EditElectric9HolderDirty>();

    TouchShape DoorInRow(int look) =>
        Find(Row.relatedStrVals[look]).Get<TouchShape>() ?? throw new InvalidOperationException($"{this}: its door has no touch shape");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected internal override void RestoreState() => ShowDoor();

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        ShowDoor();
    }

    void ShowDoor() => Door.DoorState = !InEditState && Record.doorState == true;

    void OnClickHandle(TazuGesture gesture)
    {
        if (!Door.CheckInputValid(gesture.FirstCollider)) return;
        Record.doorState = !Door.DoorState;
        ShowDoor();
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null && Door.CheckInputValid(hit.value.Shape));

    protected override bool IsOpen(IReorder lane) => Door.DoorState;

    /// <summary>What comes home behind the shut door stays there until the door is opened.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!Door.DoorState) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(placer.UnitIndex, false));
    }
}

/// <summary>Whether the door stands open in play; null until it was moved.</summary>
public class EditElectric9HolderDirty(int behaviourID) : NAreaDropperHolderDirty(behaviourID)
{
    public bool? doorState;
}
