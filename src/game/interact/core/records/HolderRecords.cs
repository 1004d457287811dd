namespace QuorrinWorld.Interact;

// Records of holders that are yet to be written; each moves to the foot of its holder's file then.
// A holder reads and writes the added members itself.

// Holders that save nothing but their contents. Each kind has its own name in the save.

public class PostcardBoxHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);

/// <summary>A reset doesn't put anything back into the bottle.</summary>
public class SantaMilkteaBottleHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID)
{
    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) { }
}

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
