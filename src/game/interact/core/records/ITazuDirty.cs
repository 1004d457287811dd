namespace QuorrinWorld.Interact;

/// <summary>What one behaviour of one unit remembers from one day to the next.</summary>
public interface ITazuDirty : IDisposable
{
    EDirtyType DirtyType { get; }

    /// <summary>Applies what was saved to its behaviour.</summary>
    void LoadFromDirty(ITazuUnit layer);

    /// <summary>Copies the present state of its behaviour.</summary>
    void SetDirtyFromUnit(ITazuUnit layer);

    /// <summary>Whether it remembers another unit.</summary>
    bool ContainsUnitDirty(int insId);

    /// <summary>Forgets another unit.</summary>
    void RemoveUnitDirty(int insId);

    /// <summary>Takes a unit back into the place that it had at first.</summary>
    void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback);
}
