using System.Globalization;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A wardrobe with a door.</summary>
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

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        InitDoorCollider($"{DoorNode}/on", $"{DoorNode}/off", isOpen => Send(Events.EDITCABINET6_STATE_CHANGED, new(Listener, isOpen)));
    }

    protected override bool IsBehindDoor(int part)
    {
        var board = int.Parse(DoorNode[2..], CultureInfo.InvariantCulture);
        return part < board || (part == board && DoorNode[0] == 'f');
    }
}

public class EditCabinet9HolderDirty(int behaviourID) : OneDoorHolderDirty(behaviourID);
