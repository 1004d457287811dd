using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// A person's body. A person wears all that an animal does and also hair, a beard, earrings and limbs, is a grown-up or a child,
/// and sends home what the creator takes off.
/// </summary>
[Needs<TouchShape>("bodyRoot/head/emoroot")]
public sealed class TazuHolderRoleHuman : TazuHolderRoleNew
{
    /// <summary>The size of each figure, by its role row.</summary>
    public static readonly IReadOnlyDictionary<int, float> FigureScaleFactorDict =
        new Dictionary<int, float> { [13001] = 1, [13002] = 0.7f };

    const ERoleWearType WornByPeopleOnly = ERoleWearType.LeftArm | ERoleWearType.RightArm | ERoleWearType.LeftLeg
        | ERoleWearType.RightLeg | ERoleWearType.Wig | ERoleWearType.Earring | ERoleWearType.Hair | ERoleWearType.Beard;

    const ERoleWearType Liftable = ERoleWearType.Head | ERoleWearType.Wig | ERoleWearType.Eye;

    static readonly string[] ChildManners = ["curious", "bouncy", "shy", "jolly", "watchful", "timid", "chatty"];
    static readonly string[] GrownUpManners = ["friendly", "proud", "dreamy", "chatty", "jolly", "lazy", "drowsy"];

    public TazuHolderRoleHuman(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        Head = Body?.Head as HumanHead ?? throw new InvalidOperationException("a person needs view=HumanRole");

    public HumanHead Head { get; }

    public HumanRoleHolderDirty Record => (HumanRoleHolderDirty)BehaviourDirty!;

    protected override void InitValidWearTypes()
    {
        base.InitValidWearTypes();
        ValidWearTypes |= WornByPeopleOnly;
    }

    protected override void InitRoleEmotionStaticSorters() => emotionLayer = new HumanRoleEmotionLayer(Body!.Head);

    /// <summary>A figure that only stands in the creator is nobody yet, and isn't saved.</summary>
    public override void SetDirty(bool val)
    {
        if (BehaviourDirty is HumanRoleHolderDirty { saveInd: not 0 }) base.SetDirty(val);
    }

    // The figure

    float Factor => FigureScaleFactorDict.GetValueOrDefault(TazuRoleCfg?.id ?? 0, 1);

    /// <summary>How much lower than a grown-up's the chin of this figure is, in units.</summary>
    public float ChinLowerBy => FriendSize.FeetToChin * (1 - Factor);

    public override Vector2 DropNodeOffset { get => base.DropNodeOffset * Factor; set => base.DropNodeOffset = value; }

    public override Vector2 SortNodeOffset { get => base.SortNodeOffset * Factor; set => base.SortNodeOffset = value; }

    public override Vector3 DefaultScale => TazuInteractUtils.DefScale * Factor;

    public override void LoadDefUnitRotAndScaleData()
    {
        base.LoadDefUnitRotAndScaleData();
        View.LocalScale = DefaultScale;
    }

    /// <summary>Makes the person a grown-up or a child. In a room it is put down again, with its feet where they were.</summary>
    public void RefreshRoleFigureData(int newroleCfgid)
    {
        var before = Factor;
        TazuRoleCfg = DataManager.Instance.GetTazuRoleItemByID(newroleCfgid);
        (Body as HumanRoleBody)?.KeepReach(Factor);
        if (UnitInScene == null) Send(Events.REFRESH_ROLE_FIGURE, UnitIndex);
        else if (Sibling<TazuPlacerDecoratorBase>() is { PlacerHolder: { } holder } placer)
        {
            var place = Vector3.Lerp(View.Position, TrsDropRoot.Position, 1 - Factor / before);
            var holdId = holder.ContainedUnits[UnitIndex];
            Send(Events.START_MOVE_DRAGGER, UnitIndex);
            holder.SetPlacerOnHolder(placer, holdId, place, ifOrder: true, ifImmediately: false);
        }
    }

    /// <summary>Gives the person one of the manners in which its figure waits and sleeps: always the same for one number.</summary>
    public void TakeManner(int number)
    {
        var manners = Factor < 1 ? ChildManners : GrownUpManners;
        Head.ChangeManner(manners[(uint)number % manners.Length]);
    }

    // The face

    /// <summary>The effect of a feeling is new, and has no place in the draw order yet.</summary>
    protected override void TryChangeRoleEmotionHandle(int feeling)
    {
        var before = Head.CurEmotionId;
        base.TryChangeRoleEmotionHandle(feeling);
        if (Head.CurEmotionId != before) ReorderScene();
    }

    protected override void TriggerRoleWearMouseInfluenciesHandle() =>
        Record.SelectionOf((int)UICreateRole.EBaseBannerType.Mouse)?.TriggerMouseInfluencedHandle(this);

    // What covers what

    /// <summary>The garments that aren't seen for a while, so that what lies under them is.</summary>
    public ERoleWearType Lifted
    {
        get;
        set
        {
            field = value;
            FitWearsTogether();
        }
    }

    /// <summary>What the worn garment of a type does to hair.</summary>
    public EHairCover HairCoverOf(ERoleWearType type) => (EHairCover)(RoleWears.GetValueOrDefault(type)?.WearData!.BaseInfoCfg.hair ?? 0);

    protected override void FitWearsTogether()
    {
        foreach (var (type, wear) in RoleWears)
            if ((type & Liftable) != 0) wear.UnitView.TrsTazu.Active = (type & Lifted) == 0;
        var (hat, wig) = (CoverOf(ERoleWearType.Head), CoverOf(ERoleWearType.Wig));
        Tuck(ERoleWearType.Wig, hat);
        Tuck(ERoleWearType.Hair, hat > wig ? hat : wig);

        EHairCover CoverOf(ERoleWearType type) => (type & Lifted) == 0 ? HairCoverOf(type) : EHairCover.Free;

        void Tuck(ERoleWearType type, EHairCover cover) =>
            (RoleWears.GetValueOrDefault(type)?.WearData!.RoleWearView as RoleWearView_Head)?.TuckUnder(cover);
    }

    // Belongings

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.UNIT_ROLLBACK_FINISH, unit =>
        {
            if (Record.kept.Contains(unit.InsId)) PutOnKept();
        });
    }

    /// <summary>The unit is deleted here, as it is when its owner is elsewhere. The owner makes it anew.</summary>
    protected override Tween? TakeBack(TazuPlacerDecoratorBase placer, UnitRollbackData place, bool withPuff)
    {
        TazuInteractManager.Instance.DeleteUnit(placer.UnitIndex);
        return null;
    }

    protected override void OnSceneLoadedHandle(int sceneId)
    {
        base.OnSceneLoadedHandle(sceneId);
        PutOnKept();
        if (Record.kept.Count > 0) (UnitInScene as AbsTazuScene)?.AddDelayEvent(0, LayDownKeptClothes);    // the floors save by then
    }

    /// <summary>Puts on the belongings that were reset and whose place is free.</summary>
    void PutOnKept()
    {
        foreach (var insId in Record.kept.ToArray())
        {
            if (!TazuIndex.TryFindIndByInsId(insId, out var own) || WearRowOfUnit(own.Uid) is not { } row) continue;
            var type = (ERoleWearType)(1 << row.wearType);
            if (RoleWears.ContainsKey(type) || (type == ERoleWearType.Head && HeadItem != null)) continue;
            Record.kept.Remove(insId);
            WearRolePossession(own.Uid, EPlacerHandleType.Wear, own);
            if (UnitInScene == null) TazuInteractUtils.ShowOnPanel(Outermost);
        }
    }

    /// <summary>Lays reset clothes at the person's feet. They can't be put on: a person always wears others by then.</summary>
    void LayDownKeptClothes()
    {
        if (Record.kept.Count > 0) TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);    // on the way to a seat
        foreach (var insId in Record.kept.ToArray())
        {
            if (UnitInScene == null || !TazuIndex.TryFindIndByInsId(insId, out var own)) continue;
            if (WearRowOfUnit(own.Uid)?.wearType != (int)BitOperations.Log2((uint)ERoleWearType.Clothes)) continue;
            Record.kept.Remove(insId);
            var unit = AbsTazuDirty.GenerateTazuUnitWithDirty(own.Uid, UnitInScene, own)!;
            unit.LoadDefUnitRotAndScaleData();
            unit.UnitView.TrsTazu.Position = View.Position;
            LayAtFeet(unit.GetTargetBehaviourDecorator<TazuPlacerRoleRelated_RoleWear>()!);
        }
    }

    // Changing clothes

    protected override bool SendsHomeWhatIsPushedOff => true;

    protected override void RoleWearUnitHandle(TazuPlacerRoleRelated item, RolePlaceData data)
    {
        if (data.ifTakeOffRollback && item is TazuPlacerRoleRelated_RoleWear { WearData.WearType: var type })
        {
            if (type == ERoleWearType.Head) DropHeadPlacer(data.ifDrop, ifRollback: true);
            TakeOffWear(type, data.ifDrop, ifRollback: true);
        }
        base.RoleWearUnitHandle(item, data);
    }

    /// <param name="ifRollback">The garment goes home instead of falling, and the creator's choices stay as they are.</param>
    public void TakeOffWear(ERoleWearType wear, bool ifDrop, bool ifRollback)
    {
        if (!ifRollback) TakeOffWear(wear, ifDrop);
        else if (RoleWears.TryGetValue(wear, out var garment)) SendHome(garment);
    }

    /// <param name="ifRollback">The thing goes home instead of falling.</param>
    public void DropHeadPlacer(bool ifDrop, bool ifRollback)
    {
        if (!ifRollback) DropHeadPlacer(ifDrop);
        else if (HeadItem != null) SendHome(HeadItem);
    }

    /// <summary>
    /// Resets all that the person holds and wears. What was made in play has no home, such as a photo, knitwear, or the crown of
    /// somebody else whom the child has made. It would be deleted, and falls to the floor. The creator's clothes go with their wearer.
    /// </summary>
    public void SendAllHome()
    {
        var madeInPlay = Record.WornBeyondChoices.ToHashSet();
        foreach (var thing in Possessions)
        {
            var isLasting = RolePlacerDict[thing.UnitIndex.InsId] != EPlacerHandleType.Wear || madeInPlay.Contains(thing.TazuUnitCfg.id);
            Send(Events.START_MOVE_DRAGGER, thing.UnitIndex);
            if (isLasting && DefRollbackData.Find(thing.UnitIndex.InsId) == null) LayDown(thing);
            else SendHome(thing);
        }
    }

    void LayDown(TazuPlacerRoleRelated thing)
    {
        LetGoOf(thing);
        thing.FallOff();
    }

    /// <summary>A thing that no reset takes is deleted: it would hang in the air, and be back on the person after a restart.</summary>
    void SendHome(TazuPlacerRoleRelated thing)
    {
        LetGoOf(thing);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, thing.UnitIndex);
        if (thing is { ifDisposed: false, PlacerHolder: null }) TazuInteractManager.Instance.DeleteForGood(thing.UnitIndex);
    }

    void LetGoOf(TazuPlacerRoleRelated thing)
    {
        Record.DropContent(thing.UnitIndex.InsId);    // first, so that the creator's choices stay as they are
        thing.SetHolder(null);
        if (thing.UnitInScene == null && TazuInteractManager.Instance.CurScene is { } room)
        {
            // From the strip. Its home may be in this room, and only takes back what is here too
            AddRoleToScene(thing.Outermost, room);
            TazuInteractUtils.ResetSortingLayer(thing, SortingLayer.Default);
            thing.UnitView.TrsTazu.LocalPosition = Vector3.Zero;
        }
    }
}
