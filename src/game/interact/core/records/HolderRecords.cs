namespace QuorrinWorld.Interact;

// Records of holders that are yet to be written; each moves to the foot of its holder's file then.
// A holder reads and writes the added members itself.

/// <summary>A bed with several states, such as folded and unfolded.</summary>
public class TazuHolderMagicBedDirty(int behaviourID) : RoleBedHolderDirty(behaviourID)
{
    public int bedState;
}

/// <inheritdoc cref="TazuHolderMagicBedDirty"/>
public class TazuHolderWallBedDirty(int behaviourID) : RoleBedHolderDirty(behaviourID)
{
    public int bedState;
}
