using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Records of behaviours that hold other units.</summary>
public abstract class AbsHolderDirty(int behaviourID) : AbsTazuDirty(behaviourID)
{
    /// <summary>Records that the holder has a unit, and the world position at which the unit rests or is going to rest.</summary>
    public virtual void DefaultSetDirtyFromUnit(TazuPlacerDecoratorBase unit, Vector3 place) { }

    /// <summary>Records that a unit has left the holder.</summary>
    public abstract void SetRemovedDirty(ITazuUnit holder, ITazuUnit target);

    /// <summary>Fills a new record with the default contents of the holder's row.</summary>
    public abstract void LoadInitPlacers(TazuHolderDecorator holder);

    /// <summary>Enters a unit in the default-placement tree, so that a reset returns it to the holder.</summary>
    protected static void AddDefaultPlace(TazuHolderDecorator holder, int insId, int holdId = 0, Vector3 localPos = default)
    {
        var (root, holderId) = (TazuBehaviourDecoratorBase.DefRollbackData, holder.UnitIndex.InsId);
        var node = root.Find(holderId) ?? new UnitRollbackData { insId = holderId, Parent = root.insId };
        node[insId] = new UnitRollbackData
        {
            insId = insId,
            Parent = holderId,
            sceneId = holder.UnitInScene?.TazuSceneCfg.id ?? 0,
            holdId = holdId,
            localPos = localPos,
        };
        root[holderId] = holder.DefaultRollbackDict = node;
    }
}
