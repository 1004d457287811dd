using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRolesManager;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Interact;

/// <summary>
/// What a person holds and wears. It keeps that in step with the person's choices in the creator: a garment that is put on or
/// taken off changes the choices, and changed choices exchange the garments.
/// </summary>
public sealed class HumanRoleHolderDirty(int behaviourID) : RoleHolderDirty(behaviourID)
{
    static readonly EBaseBannerType[] WornBanners = [.. Enum.GetValues<EBaseBannerType>().Where(IsWorn)];

    /// <summary>The key of the person's choices; 0 for a figure that only stands in the creator.</summary>
    public int saveInd;

    /// <summary>
    /// Belongings that were reset, such as by a bin. They have no unit now; the person puts them on again when their place is free.
    /// </summary>
    public List<int> kept = [];

    Listeners? listeners;

    RoleGenData? Choices => CreatedRoleUnitData.CreatedRoleGenDict.GetValueOrDefault(saveInd);

    static bool IsWorn(EBaseBannerType banner) => banner.GetSpecificAttrFromEnum<NotWearTypeAttribute>() == null;

    internal override IEnumerable<TazuIndex> Contents => base.Contents.Concat(kept.Select(insId => new TazuIndex { InsId = insId }));

    internal override void DropContent(int insId)
    {
        base.DropContent(insId);
        kept.Remove(insId);
    }

    /// <summary>What the person wears and has no home elsewhere becomes its own: a reset brings it back. Happens once.</summary>
    public void Claim(TazuHolderRoleHuman human)
    {
        var homes = TazuBehaviourDecoratorBase.DefRollbackData;
        if (homes[human.UnitIndex.InsId] != null) return;
        foreach (var wear in roleWears.Where(wear => homes.Find(wear) == null)) AddDefaultPlace(human, wear);
    }

    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) => kept.Add(target.InsId);

    protected internal override void JoinGame()
    {
        listeners?.End();
        listeners = new Listeners(this);
        listeners.On(Events.INIT_HUMAN_DIRTY, InitHumanDirtyHandle);
    }

    public override void Dispose() => listeners?.End();

    void InitHumanDirtyHandle(ITazuDirty record, int number)
    {
        if (record != this) return;
        saveInd = number;
        SyncHumanWearDataWithCreateData();
    }

    public override void LoadFromDirty(ITazuUnit layer)
    {
        base.LoadFromDirty(layer);
        if (layer is TazuHolderRoleHuman human) LoadRoleStaticData(human);
    }

    // From the choices to the person

    /// <summary>A selection for each of the person's choices, of the worn banners or of the others.</summary>
    List<AbsBannerSelect> Selections(bool areWorn)
    {
        if (Choices is not { } choices) return [];
        var all = choices.CreatedData.Keys.Select(SelectionOf).OfType<AbsBannerSelect>();
        return [.. all.Where(selection => IsWorn(selection.BaseType) == areWorn)];
    }

    /// <summary>A selection that holds the person's choice for a banner; null when there is no such choice.</summary>
    public AbsBannerSelect? SelectionOf(int banner)
    {
        if (Choices?.CreatedData.GetValueOrDefault(banner) is not { } choice || !Enum.IsDefined((EBaseBannerType)banner)) return null;
        var selection = AbsBannerSelect.For((EBaseBannerType)banner);
        selection.SetBehaviourValue(choice);
        return selection;
    }

    /// <summary>Gives a person its figure, its skin and its face.</summary>
    public void LoadRoleStaticData(TazuHolderRoleHuman human)
    {
        if (Choices == null) return;

        // An empty choice shows nothing new, and would leave the old paint on
        human.Head.Slot(TazuRoleView.HUMAN_TATOO_SLOT)?.Index = -1;
        human.Head.Slot(TazuRoleView.HUMAN_WRINKLE_SLOT)?.Index = -1;
        foreach (var selection in Selections(areWorn: false)) selection.LoadTypeDataToRole(human);
        human.TakeManner(saveInd);
    }

    /// <summary>Lists the chosen garments, before any is built.</summary>
    public void SyncHumanWearDataWithCreateData()
    {
        SyncHumanWearTypeDataWithCreateData(out var removeids, out var addids);
        roleWears.RemoveAll(removeids.Contains);
        roleWears.AddRange(addids.Select(unitId => TazuIndex.CreateNew(unitId).InsId));
    }

    /// <summary>Dresses a living person in the chosen garments. What they replace goes home.</summary>
    public void SyncHumanWearDataAndViewWithCreateData(TazuHolderRoleHuman human)
    {
        SyncHumanWearTypeDataWithCreateData(out var removeids, out var addids);
        foreach (var (type, _) in human.RoleWears.Where(worn => removeids.Contains(worn.Value.UnitIndex.InsId)).ToList())
            human.TakeOffWear(type, ifDrop: false, ifRollback: true);

        var wasRecording = human.ifDirtyValid;
        human.ifDirtyValid = true;
        foreach (var unitId in addids) human.WearRolePossession(unitId, EPlacerHandleType.Wear);
        human.ifDirtyValid = wasRecording;
    }

    /// <summary>Compares what is worn with what is chosen. A garment that is the chosen one already stays on.</summary>
    /// <param name="removeids">The instance numbers of the garments that must go.</param>
    /// <param name="addids">The unit rows of those that are missing.</param>
    public void SyncHumanWearTypeDataWithCreateData(out List<int> removeids, out List<int> addids)
    {
        (removeids, addids) = ([], []);
        var worn = roleWears.Select(insId => TazuIndex.TryFindIndByInsId(insId, out var index) ? index : default).ToList();
        foreach (var selection in Selections(areWorn: true))
        {
            var chosen = selection.detailCfgId == null ? 0 : selection.GetRelatedTazuUnitIdFromCurrent();
            if (WearRowOfUnit(chosen) is { } looks && worn.Exists(garment => WearRowOfUnit(garment.Uid) == looks)) continue;
            if (chosen != 0) addids.Add(chosen);

            // One banner may have several wear types, such as a left arm and a right leg
            removeids.AddRange(worn.Where(garment => IsInPlaceOf(garment, chosen) || IsOfBanner(garment)).Select(garment => garment.InsId));

            bool IsOfBanner(TazuIndex garment) =>
                TazuInteractManager.Instance.UnitOf(garment.InsId) is { } unit && DetailOf(unit, selection) != 0;
        }

        static bool IsInPlaceOf(TazuIndex garment, int unitId) =>
            WearRowOfUnit(unitId) is { } wear && WearRowOfUnit(garment.Uid)?.wearType == wear.wearType;
    }

    // From the person to the choices

    protected override void SetWearOnRoleHandle(ITazuUnit role, ITazuUnit wear, EPlacerHandleType placeType)
    {
        base.SetWearOnRoleHandle(role, wear, placeType);
        Choose(wear);
    }

    /// <summary>Lets the creator show a garment as the one that is chosen, if it offers that.</summary>
    void Choose(ITazuUnit wear)
    {
        if (Choices is not { } choices) return;
        foreach (var banner in WornBanners)
        {
            if (!AbsBannerSelect.For(banner).GetCreateDataFromWearUnit(wear, out var choice))
                choice = MarkOf(wear, banner) is { } marked ? new RoleSenderData(marked) : null;
            if (choice is not { val1: not 0 }) continue;
            choices.CreatedData[(int)banner] = choice;
            return;
        }
    }

    protected override void RemoveWearFromRoleHandle(ITazuUnit role, ITazuUnit wear)
    {
        if (!roleWears.Contains(wear.UnitIndex.InsId)) return;
        base.RemoveWearFromRoleHandle(role, wear);
        if (Choices == null) return;
        foreach (var banner in WornBanners)
        {
            var detail = DetailOf(wear, AbsBannerSelect.For(banner));
            if (detail == 0) continue;
            if (TazuRolesManager.Instance.TryRemoveWearFromCreateData(saveInd, (int)banner, detail)) ChooseAnotherOf(banner);
            return;
        }
    }

    /// <summary>Chooses another worn piece of the same list, such as hearing aids below glasses that were taken off.</summary>
    void ChooseAnotherOf(EBaseBannerType banner)
    {
        var selection = AbsBannerSelect.For(banner);
        var worn = roleWears.Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>();
        if (worn.FirstOrDefault(garment => DetailOf(garment, selection) != 0) is { } other) Choose(other);
    }

    /// <summary>The unit rows of what is worn and can't be chosen in the creator, such as a bee suit.</summary>
    internal IEnumerable<int> WornBeyondChoices =>
        from wear in roleWears.Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>()
        where WornBanners.All(banner => DetailOf(wear, AbsBannerSelect.For(banner)) == 0)
        select wear.TazuUnitCfg.id;

    /// <summary>The detail of a selection's banner that a garment stands for; 0 for none.</summary>
    static int DetailOf(ITazuUnit wear, AbsBannerSelect selection) => MarkOf(wear, selection.BaseType)?.val1
        ?? (selection.IfCurTypeDetailsRelatedUnitId(wear.TazuUnitCfg.id, out var detail) ? detail : 0);

    /// <summary>The choice that a garment itself names for a banner; null for none.</summary>
    static RoleSenderData? MarkOf(ITazuUnit wear, EBaseBannerType banner) =>
        TazuInteractManager.Instance.UnitOf(wear.UnitIndex.InsId)?.GetTargetBehaviourDecorator<RoleWearRelatedCreateData_CB>() is { } mark
            && mark.BannerType == banner ? mark.SenderData : null;
}
