namespace QuorrinWorld.Interact;

/// <summary>A wardrobe with a curtain.</summary>
[Needs("droparea", "min", "max", "shelf", "f/2/off", "f/2/on")]
public sealed class TazuHolderRoomCabinet7(ITazuUnit inner, int behaviourId) : TazuHolderEditCabinet9(inner, behaviourId)
{
    protected override string DoorNode => "f/2";
}
