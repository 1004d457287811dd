namespace QuorrinWorld.Interact;

/// <summary>
/// The record of paired holders that lead from one scene to another. All holders of one kind share the first record
/// that joined the game, so a character put on one of them stands on the other when its scene is loaded.
/// </summary>
public abstract class PeopleChangeSceneDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID)
{
    protected internal override void JoinGame() => TazuInteractManager.Instance.SharedRecords.TryAdd(GetType(), this);

    protected static T? Shared<T>() where T : PeopleChangeSceneDirty =>
        TazuInteractManager.Instance.SharedRecords.GetValueOrDefault(typeof(T)) as T;

    public override void LoadFromDirty(ITazuUnit layer) => NewLoadFromDirty(layer);

    /// <summary>Places the recorded units that are alive, and builds none. Stops at the first one that isn't.</summary>
    protected void NewLoadFromDirty(ITazuUnit layer)
    {
        if (layer is not TazuHolderDecorator holder) return;
        foreach (var (insId, content) in PosDirty.ToArray())
        {
            if (content.value1 == REMOVE_HOLDER_ID || !TazuIndex.TryFindIndByInsId(insId, out var index)) continue;
            if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var traveller)) return;
            Place(holder, traveller);
        }
    }

    static void Place(TazuHolderDecorator holder, ITazuUnit traveller)
    {
        var isFromPanel = TazuInteractManager.RolePanel?.AddRoleToScene(traveller.UnitIndex.InsId, holder.UnitInScene) != null;
        if (traveller.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        holder.SetPlacerOnHolder(placer, HoldId.Point, holder.UnitView.TrsTazu.Position, ifOrder: true, ifImmediately: isFromPanel);
        if (!isFromPanel) holder.ReOrder(holder.RenderOrder.OrderMin, ifSaveOrder: true);
    }
}

/// <summary>The record of the stairs.</summary>
public sealed class TazuHolderPeopleChangeSceneDirty(int behaviourID) : PeopleChangeSceneDirty(behaviourID)
{
    public static TazuHolderPeopleChangeSceneDirty? instence => Shared<TazuHolderPeopleChangeSceneDirty>();
}

/// <summary>The record of the lift.</summary>
public sealed class TazuHolderPeopleChangeSceneDirty2(int behaviourID) : PeopleChangeSceneDirty(behaviourID)
{
    public static TazuHolderPeopleChangeSceneDirty2? instence => Shared<TazuHolderPeopleChangeSceneDirty2>();
}
