namespace QuorrinWorld.Interact;

/// <summary>
/// Who is on the way between two scenes. All holders of one kind, in both scenes, share one record: whoever steps in
/// here is found there.
/// </summary>
public abstract class PeopleChangeSceneDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID)
{
    protected internal override void JoinGame() => TazuInteractManager.Instance.SharedRecords.TryAdd(GetType(), this);

    protected static T? Shared<T>() where T : PeopleChangeSceneDirty =>
        TazuInteractManager.Instance.SharedRecords.GetValueOrDefault(typeof(T)) as T;

    public override void LoadFromDirty(ITazuUnit layer)
    {
        if (layer is not TazuHolderDecorator holder) return;
        foreach (var (insId, content) in PosDirty.ToArray())
        {
            if (content.value1 == REMOVE_HOLDER_ID || !TazuIndex.TryFindIndByInsId(insId, out var index)) continue;
            if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var traveller)) return;
            StepOut(holder, traveller);
        }
    }

    static void StepOut(TazuHolderDecorator holder, ITazuUnit traveller)
    {
        var isFromPanel = TazuInteractManager.RolePanel?.AddRoleToScene(traveller.UnitIndex.InsId, holder.UnitInScene) != null;
        if (traveller.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        holder.SetPlacerOnHolder(placer, 0, holder.UnitView.TrsTazu.Position, ifOrder: true, ifImmediately: isFromPanel);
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
