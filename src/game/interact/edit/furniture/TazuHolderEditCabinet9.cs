using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wardrobe with a door. While it is shut, nothing goes in or out behind it.</summary>
/// <remarks>
/// The door belongs to one of the boards, as a part of its back or of its front. All that is drawn before the door lies behind it. With
/// <c>open=1</c> in the row it stands open at first.
/// </remarks>
[Needs("droparea", "min", "max", "shelf", "b/4/off", "b/4/on")]
[Reads("open", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public class TazuHolderEditCabinet9(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperNDropareaWithShelf_EditMode(inner, behaviourId)
{
    /// <summary>The node with the looks "off" and "on" of the door.</summary>
    protected virtual string DoorNode => "b/4";

    LeafDoor Door => field ??= new(Leaf("on"), Leaf("off"), isOpen =>
    {
        Send(Events.EDITCABINET6_STATE_CHANGED, new(Listener, isOpen));
        foreach (var lane in AllDropNodes.Keys.Where(IsBehindDoor)) SetBehindDoor(lane, isOpen);
    });

    TouchShape Leaf(string look) =>
        Find($"{DoorNode}/{look}").Get<TouchShape>() ?? throw new InvalidOperationException($"{DoorNode}/{look} has no touch shape");

    EditCabinet9HolderDirty Record => State<EditCabinet9HolderDirty>();

    bool IsBehindDoor(int part)
    {
        var board = int.Parse(DoorNode[2..], CultureInfo.InvariantCulture);
        return part < board || (part == board && DoorNode[0] == 'f');
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected internal override void RestoreState() => Door.DoorState = Record.doorState ?? Row.relatedIntVal == 1;

    void OnClickHandle(TazuGesture gesture)
    {
        if (!Door.CheckInputValid(gesture.FirstCollider)) return;
        Door.DoorState = !Door.DoorState;
        Record.doorState = Door.DoorState;
        Save();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        base.CanBeSelected(hit, hits) || SelectsFurniture(hit, inPlay: Door.CheckInputValid(hit.value.Shape));

    protected override bool IsOpen(IReorder lane) => Door.DoorState || !IsBehindDoor(lane.Index);

    /// <summary>What comes home behind the shut door stays there until the door is opened.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!Door.DoorState && IsBehindDoor(SetDict[placer.UnitIndex])) SetBehindDoor(SetDict[placer.UnitIndex], isOpen: false);
    }
}

/// <summary>Whether the door is open; null until it was moved.</summary>
public class EditCabinet9HolderDirty(int behaviourID) : NAreaDropperHolderDirty(behaviourID)
{
    public bool? doorState;
}
