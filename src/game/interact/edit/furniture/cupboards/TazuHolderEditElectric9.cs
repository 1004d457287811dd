using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fridge. Its door is shut while the room is edited, and then opens again if it stood open.</summary>
/// <remarks>
/// In the row, <c>door=f/1/on,f/1/off</c> names the open and the shut door. A third entry, such as <c>b/light|f/cake</c>, names what
/// shows only while the door is open.
/// </remarks>
[Reads("door", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public sealed class TazuHolderEditElectric9(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropper_EditMode(inner, behaviourId)
{
    Node[] DoorCover => field ??= [.. Row.relatedStrVals.ElementAtOrDefault(2)?.Split('|').Select(Find) ?? []];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        InitDoorCollider(Row.relatedStrVals[0], Row.relatedStrVals[1], isOpen =>
        {
            foreach (var cover in DoorCover) cover.Active = isOpen;
            Send(Events.EDITELECTRIC9_DOOR_STATE_CHANGED, new(Listener, isOpen));
        });
    }

    protected override bool IsDoorOpen => !InEditState && base.IsDoorOpen;

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        ShowDoor();
    }
}

public class EditElectric9HolderDirty(int behaviourID) : OneDoorHolderDirty(behaviourID);
