namespace QuorrinWorld.Interact;

/// <summary>Something whose state is there again tomorrow.</summary>
public interface IPreservable
{
    /// <summary>Reports that the state has changed.</summary>
    void SetDirty(bool val);

    UnitDirtyData DirtyData { get; set; }

    void LoadDefUnitRotAndScaleData();

    void LoadDefPosData();
}
