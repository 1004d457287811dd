using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// Furniture with one door. A tap opens or shuts it, and while it is shut, nothing goes in or out behind it.
public partial class TazuHolderNAreaDropper
{
    const int OpenAtFirst = 1;

    LeafDoor? door;

    OneDoorHolderDirty DoorRecord => State<OneDoorHolderDirty>();

    /// <summary>Gives the furniture its door. Call it in <see cref="TazuHolderDecorator.InitBehaviour"/>.</summary>
    /// <param name="open">The node of the open door.</param>
    /// <param name="shut">The node of the shut door.</param>
    /// <param name="hasMoved">Gets whether the door is open now.</param>
    protected void InitDoorCollider(string open, string shut, Action<bool>? hasMoved = null)
    {
        door = new(LeafAt(open), LeafAt(shut), isOpen =>
        {
            foreach (var lane in AllDropNodes.Values.Where(lane => IsBehindDoor(lane.Index))) SetBehindDoor(lane, isOpen);
            hasMoved?.Invoke(isOpen);
        });
        OnTap(MoveDoor);
    }

    TouchShape LeafAt(string path) => Find(path).Get<TouchShape>() ?? throw new InvalidOperationException($"{path} has no touch shape");

    /// <summary>Hook: whether a lane is behind the door.</summary>
    protected virtual bool IsBehindDoor(int lane) => true;

    bool IsDoorShut => door is { DoorState: false };

    /// <summary>Whether a touch shape is the door.</summary>
    protected bool IsDoor(TouchShape? shape) => shape != null && door?.CheckInputValid(shape) == true;

    /// <summary>Whether the door is to stand open now: as the child has left it, or else as the row says.</summary>
    protected virtual bool IsDoorOpen => DoorRecord.doorState ?? Row.relatedIntVal == OpenAtFirst;

    protected void ShowDoor() => door?.DoorState = IsDoorOpen;

    protected internal override void RestoreState() => ShowDoor();

    void MoveDoor(TazuGesture gesture)
    {
        if (!IsDoor(gesture.FirstCollider)) return;
        DoorRecord.doorState = !IsDoorOpen;
        ShowDoor();
        Save();
    }

    /// <summary>The door in front of a lane has moved. While it is shut, no finger finds what is behind it.</summary>
    protected virtual void SetBehindDoor(DropNode lane, bool isOpen)
    {
        foreach (var unit in UnitsIn(lane.Index)) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(unit.UnitIndex, isOpen));
    }

    /// <summary>What comes home behind the shut door stays there until the door is opened.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!IsDoorShut || !AllDropNodes.TryGetValue(SetDict[placer.UnitIndex], out var lane)) return;
        if (IsBehindDoor(lane.Index)) SetBehindDoor(lane, isOpen: false);
    }
}

/// <summary>Furniture with one door: whether it is open; null until it was moved.</summary>
public abstract class OneDoorHolderDirty(int behaviourID) : NAreaDropperHolderDirty(behaviourID)
{
    public bool? doorState;
}
