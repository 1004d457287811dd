namespace QuorrinWorld.Interact;

/// <summary>A trunk that stands on end, with its lid for a door.</summary>
[Needs("droparea", "min", "max", "shelf", "f/3/off", "f/3/on")]
public sealed class TazuHolderRoomCabinet8(ITazuUnit inner, int behaviourId) : TazuHolderEditCabinet9(inner, behaviourId)
{
    protected override string DoorNode => "f/3";
}
