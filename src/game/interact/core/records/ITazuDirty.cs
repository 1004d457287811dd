namespace QuorrinWorld.Interact;

/// <summary>A save record: the saved state of one behaviour of one unit.</summary>
public interface ITazuDirty : IDisposable
{
    EDirtyType DirtyType { get; }

    /// <summary>Applies the saved state to the behaviour, once the whole unit is built.</summary>
    void LoadFromDirty(ITazuUnit layer);

    /// <summary>Copies the behaviour's state into the record. Does nothing where the behaviour writes the fields itself.</summary>
    void SetDirtyFromUnit(ITazuUnit layer);

    /// <summary>Whether the record names another unit that a reset may take from it.</summary>
    bool ContainsUnitDirty(int insId);

    /// <summary>Removes another unit from the record.</summary>
    void RemoveUnitDirty(int insId);

    /// <summary>Adds a reset unit to a holder's record, at the default place that the holder's node gives.</summary>
    void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback);
}
