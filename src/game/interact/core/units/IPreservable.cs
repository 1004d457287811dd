namespace QuorrinWorld.Interact;

/// <summary>Something with saved state.</summary>
public interface IPreservable
{
    /// <summary>Marks the records as changed, so that the next save writes them.</summary>
    void SetDirty(bool val);

    /// <summary>The save records of all the unit's behaviours.</summary>
    UnitDirtyData DirtyData { get; set; }

    /// <summary>Applies the rotation and scale of the unit's row.</summary>
    void LoadDefUnitRotAndScaleData();

    /// <summary>Applies the local position of the unit's row.</summary>
    void LoadDefPosData();
}
