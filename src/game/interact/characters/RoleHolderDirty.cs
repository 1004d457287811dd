using QuorrinWorld.Data;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Interact;

/// <summary>The instance numbers of the things in a character's slots; 0 is an empty slot.</summary>
public class RoleHolderDirty(int behaviourID) : AbsHolderDirty(behaviourID)
{
    public int lefthand, righthand, head;

    /// <summary>The garments, in the order in which they were put on.</summary>
    public List<int> roleWears = [];

    internal override IEnumerable<TazuIndex> Contents =>
        roleWears.Concat([lefthand, righthand, head]).Where(insId => insId != 0).Select(insId => new TazuIndex { InsId = insId });

    internal override void DropContent(int insId)
    {
        RemoveUnitDirty(insId);
        if (lefthand == insId) lefthand = 0;
        if (righthand == insId) righthand = 0;
        if (head == insId) head = 0;
    }

    public override void LoadInitPlacers(TazuHolderDecorator holder)
    {
        var id = holder.HolderBehaviourCfg.tazuRoleId;
        if (id == 0 || DataManager.Instance.GetTazuRoleItemByID(id) is not { } role) return;
        lefthand = New(role.defaultLeftHand);
        righthand = New(role.defaultRightHand);
        head = New(role.defaulthead);
        roleWears = [.. role.defaultWears.Select(New)];

        // Without a default place, a bin would delete the only gown there is.
        if (holder is TazuHolderFakeRoleNew) roleWears.ForEach(wear => AddDefaultPlace(holder, wear));

        static int New(int unitCfgId) => unitCfgId == 0 ? 0 : TazuIndex.CreateNew(unitCfgId).InsId;
    }

    /// <summary>Only a mannequin is a default place. The garment comes last, so at loading it pushes off another of its type.</summary>
    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback)
    {
        if (!roleWears.Contains(target.InsId)) roleWears.Add(target.InsId);
    }

    public override void LoadFromDirty(ITazuUnit layer)
    {
        if (layer is not TazuHolderRoleNew role) return;
        PutBack(role, lefthand, EPlacerHandleType.LeftHand);
        PutBack(role, righthand, EPlacerHandleType.RightHand);
        PutBack(role, head, EPlacerHandleType.Head);
        foreach (var wear in roleWears.ToArray()) PutBack(role, wear, EPlacerHandleType.Wear);
    }

    static void PutBack(TazuHolderRoleNew role, int insId, EPlacerHandleType place)
    {
        if (insId != 0 && TazuIndex.TryFindIndByInsId(insId, out var index)) role.WearRolePossession(index.Uid, place, index);
    }

    /// <summary>Records a thing in a slot.</summary>
    public virtual void SetDirtyFromUnit(ITazuUnit role, ITazuUnit target, EPlacerHandleType placeType)
    {
        if (placeType == EPlacerHandleType.Wear) SetWearOnRoleHandle(role, target, placeType);
        else Write(placeType, target.UnitIndex.InsId);
    }

    /// <summary>Records that a thing has left its slot.</summary>
    public virtual void SetRemovedDirty(ITazuUnit role, ITazuUnit target, EPlacerHandleType placeType)
    {
        if (placeType == EPlacerHandleType.Wear) RemoveWearFromRoleHandle(role, target);
        else Write(placeType, 0);
        TazuInteractManager.Instance.LooseUnits.NoteLastPlace(target, role, () => RecordAgain(role, target, placeType));
    }

    /// <summary>Records a loose thing where it was on the character, unless another is there now. Returns how to undo that.</summary>
    Action? RecordAgain(ITazuUnit role, ITazuUnit thing, EPlacerHandleType place)
    {
        if (IsTaken(role.GetTargetBehaviourDecorator<TazuHolderRoleNew>()!, thing, place)) return null;
        var insId = thing.UnitIndex.InsId;
        if (place != EPlacerHandleType.Wear)
        {
            Write(place, insId);
            return () => Write(place, 0);
        }
        roleWears.Add(insId);
        return () => roleWears.Remove(insId);
    }

    /// <summary>A hat and a thing that is carried on the head share one place.</summary>
    bool IsTaken(TazuHolderRoleNew body, ITazuUnit thing, EPlacerHandleType place)
    {
        if (place == EPlacerHandleType.LeftHand) return lefthand != 0;
        if (place == EPlacerHandleType.RightHand) return righthand != 0;

        var garment = thing.GetTargetBehaviourDecorator<TazuPlacerRoleRelated_RoleWear>()?.WearData;
        var kind = place == EPlacerHandleType.Wear && garment != null ? garment.WearType : ERoleWearType.Head;
        return body.RoleWears.ContainsKey(kind) || (kind == ERoleWearType.Head && head != 0);
    }

    void Write(EPlacerHandleType place, int insId)
    {
        if (place == EPlacerHandleType.LeftHand) lefthand = insId;
        if (place == EPlacerHandleType.RightHand) righthand = insId;
        if (place == EPlacerHandleType.Head) head = insId;
    }

    /// <summary>Hook for records that follow up on a garment having been put on.</summary>
    public virtual void SetWearUnitFinishHandle(ITazuUnit wearunit) { }

    protected virtual void SetWearOnRoleHandle(ITazuUnit role, ITazuUnit wear, EPlacerHandleType placeType)
    {
        if (!roleWears.Contains(wear.UnitIndex.InsId)) roleWears.Add(wear.UnitIndex.InsId);
    }

    protected virtual void RemoveWearFromRoleHandle(ITazuUnit role, ITazuUnit wear) => roleWears.Remove(wear.UnitIndex.InsId);

    public override void SetRemovedDirty(ITazuUnit holder, ITazuUnit target) { }

    public override bool ContainsUnitDirty(int insId) => roleWears.Contains(insId);

    public override void RemoveUnitDirty(int insId) => roleWears.Remove(insId);
}
