using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>The ordinary holder record. Each entry has the held unit's row, its hold id and its position in that hold root.</summary>
public class NormalHolderDirty(int behaviourID) : AbsCommonHolderDirty<KValue<int, int, Vector3>>(behaviourID)
{
    public override void SetDirtyFromUnit(ITazuUnit layer) => DefaultSetDirtyFromUnit(layer, setTarUnit);

    public override void LoadFromDirty(ITazuUnit layer)
    {
        DefaultLoadFromDirty(layer);
        base.LoadFromDirty(layer);
    }

    protected sealed override KValue<int, int, Vector3> Pack(Content content) => new(content.UnitId, content.HoldId, content.Place);

    protected sealed override Content Unpack(KValue<int, int, Vector3> entry) => new(entry.key, entry.value1, entry.value2);
}
