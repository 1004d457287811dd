namespace QuorrinWorld.Interact;

/// <summary>A wardrobe whose upper compartments are open, above one with a door.</summary>
[Needs("droparea", "min", "max", "shelf", "f/0/off", "f/0/on")]
public sealed class TazuHolderEditCabinet6(ITazuUnit inner, int behaviourId) : TazuHolderEditCabinet9(inner, behaviourId)
{
    protected override string DoorNode => "f/0";
}
