using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// The holder that is a character's body. A character holds one thing in each hand, carries one on its head, wears one
/// garment of each type, and eats food. These things are in the slots of this class, not in the base's contents.
/// </summary>
[Needs("bodyRoot/head/db_head", "bodyRoot/body/body/unit", "bodyRoot/body/l_arm/unit/hand", "bodyRoot/body/r_arm/unit/hand",
    "bodyRoot/body/l_leg/unit", "bodyRoot/body/r_leg/unit", "collider", "storedRoot", "sitpoint")]
[NeedsBefore(typeof(TazuDraggerDecorator))]
[Needs<Armature>("bodyRoot/head/db_head")]
public partial class TazuHolderRoleNew : TazuHolderDecorator
{
    const ERoleWearType WornByAnimals =
        ERoleWearType.Head | ERoleWearType.Eye | ERoleWearType.Mouse | ERoleWearType.Neck | ERoleWearType.Clothes;

    /// <summary>The puff of a bite is small: at full size it would hide the chewing face.</summary>
    static readonly Vector3 BiteScale = new(0.4f);

    public TazuHolderRoleNew(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        if (Row.tazuRoleId != 0) TazuRoleCfg = DataManager.Instance.GetTazuRoleItemByID(Row.tazuRoleId);
        InitValidWearTypes();
        AllRoles.Add(this);
        InitRoleStaticSorters();
        InitDirtyValidState();
    }

    /// <summary>Every character, oldest first.</summary>
    public static List<TazuHolderRoleNew> AllRoles => TazuRolesManager.Instance.AllBodies;

    /// <summary>Whether an instance number is that of a character or a mannequin.</summary>
    internal static bool IsCharacter(int insId) => AllRoles.Exists(role => role.UnitIndex.InsId == insId);

    /// <summary>Null for a mannequin that is bare at first.</summary>
    public tazuRoleItem? TazuRoleCfg { get; protected set; }

    /// <summary>Null when the unit's drawing is no character.</summary>
    public virtual TazuRoleView? RoleUnitView => UnitView as TazuRoleView;

    public TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    // The sorters of the bare body; InitRoleStaticSorters must set all four.
    protected IRoleSortLayer mainheadLayer { get; set; } = null!;

    protected IRoleSortLayer fourlimbsLayer { get; set; } = null!;

    protected IRoleSortLayer mainbodyLayer { get; set; } = null!;

    protected IRoleSortLayer emotionLayer { get; set; } = null!;

    protected AbsRoleBody? Body => RoleUnitView?.MainBody;

    /// <summary>A character has no hold area.</summary>
    protected override void InitHoldRoot() { }

    /// <summary>A character's default things come from its record.</summary>
    protected override void Init() { }

    protected virtual void InitValidWearTypes() => ValidWearTypes = WornByAnimals;

    protected virtual void InitRoleStaticSorters()
    {
        if (Body is not { Head: { } head, Body: { } trunk } body)
            throw new InvalidOperationException("a character needs the drawing of one: assetType=Role");
        mainheadLayer = new RealRoleMainHeadLayer(head);
        fourlimbsLayer = new RealRoleFourLimbsLayer(body);
        mainbodyLayer = new RealRoleMainBodyLayer(trunk);
        InitRoleEmotionStaticSorters();
    }

    protected virtual void InitRoleEmotionStaticSorters() => emotionLayer = new RealRoleEmotionLayer(Body!.Head);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.SET_PLACER_ON_ROLE, SetPlacerOnRoleHandle);
        ListenForStates();
    }

    public override void InitUnitDynamic()
    {
        base.InitUnitDynamic();
        LoadDefaultClothes();
    }

    /// <summary>Hook: the unit is complete and registered, and can be dressed.</summary>
    protected virtual void LoadDefaultClothes() { }

    /// <summary>A character's record is kept up to date everywhere, also outside all scenes.</summary>
    protected virtual void InitDirtyValidState() => ifDirtyValid = true;

    protected override void SaveSceneDirtyExtraHandle() { }

    /// <summary>Hands the records to the manager even while the character is in no scene.</summary>
    public override void SetDirty(bool val)
    {
        if (!ifDisposed) Send(Events.RECORD_DIRTY_UNIT, DirtyData);
    }

    // Receiving a thing

    protected virtual void SetPlacerOnRoleHandle(RolePlaceData data)
    {
        if (data.roleInd != UnitIndex || !TazuInteractManager.Instance.AllUnitDict.TryGetValue(data.unitInd, out var unit)) return;
        if (unit.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>() is not { } item) return;
        switch (data.handleType)
        {
            case EPlacerHandleType.Eat when item.ifEatable:
                RoleEatUnitHandle(item);
                return;
            case EPlacerHandleType.Eat or EPlacerHandleType.LeftHand or EPlacerHandleType.RightHand:
                RolePlaceHandUnitHandle(item, data.handleType != EPlacerHandleType.RightHand, data.ifDrop);
                break;
            case EPlacerHandleType.Wear:
                RoleWearUnitHandle(item, data);
                break;
            case EPlacerHandleType.Head:
                SetAtRoleHeadtopHandle(item, data.ifDrop);
                break;
        }
        TazuInteractManager.Instance.CurScene?.ReorderFromBegin();
    }

    protected virtual void RoleEatUnitHandle(TazuPlacerRoleRelated item)
    {
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, item.UnitView.TrsTazu.Position, BiteScale);
        Send(Events.START_EAT, new(Body!, item.UnitIndex));
        Extensions.PlaySound(World.Current.Random.Next(2) == 1 ? GameConfig.EAT_AUDIO_ID : GameConfig.EAT_AUDIO_ID2);
    }

    /// <summary>Builds a unit and puts it on the character at once, without effect or sound.</summary>
    /// <param name="index">The unit's saved identity; null gives it a new one.</param>
    public virtual ITazuUnit? WearRolePossession(int unitId, EPlacerHandleType placeType, TazuIndex? index = null)
    {
        if (AbsTazuDirty.GenerateTazuUnitWithDirty(unitId, UnitInScene, index) is not { } unit) return null;
        unit.LoadDefUnitRotAndScaleData();
        Send(Events.SET_PLACER_ON_ROLE, new RolePlaceData
        {
            roleInd = UnitIndex,
            unitInd = unit.UnitIndex,
            handleType = placeType,
            ifImmediately = true,
            ifTakeOffRollback = SendsHomeWhatIsPushedOff,
        });
        return unit;
    }

    /// <summary>Whether a garment is reset when <see cref="WearRolePossession"/> puts another in its place.</summary>
    protected virtual bool SendsHomeWhatIsPushedOff => false;

    // Draw order

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        foreach (var layer in RoleLayerOrder) order = Number(layer, order, ifSaveOrder);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }

    int Number(ERoleSortLayer layer, int order, bool ifSaveOrder) => layer switch
    {
        ERoleSortLayer.RoleFourPart => fourlimbsLayer.TrySortSpecificLayer(layer, order),
        ERoleSortLayer.MainBody => mainbodyLayer.TrySortSpecificLayer(layer, order),
        ERoleSortLayer.MainHead => mainheadLayer.TrySortSpecificLayer(layer, order),
        ERoleSortLayer.Emotion => emotionLayer.TrySortSpecificLayer(layer, order),
        ERoleSortLayer.Handheld => Number(RighthandItem, Number(LefthandItem, order, ifSaveOrder), ifSaveOrder),
        ERoleSortLayer.HeadwearBack when HeadItem is TazuPlacerRoleRelatedHeadwear hat => hat.BackReorder(order),
        ERoleSortLayer.HeadTop when HeadItem is TazuPlacerRoleRelatedHeadwear hat => hat.ForeReorder(order),
        ERoleSortLayer.HeadTop => Number(HeadItem, order, ifSaveOrder),
        _ => RoleWears.Values.Aggregate(order, (last, wear) => wear.WearData?.RoleWearView?.TrySortSpecificLayer(layer, last) ?? last),
    };

    static int Number(TazuPlacerRoleRelated? carried, int order, bool ifSaveOrder)
    {
        if (carried == null) return order;
        carried.Outermost.ReOrder(order, ifSaveOrder);
        return carried.RenderOrder.OrderMax;
    }

    // Between the scenes

    /// <summary>Adds a character and everything that it carries to a scene's units.</summary>
    public static void AddRoleToScene(ITazuUnit role, ITazuScene? scene)
    {
        if (scene == null) return;
        foreach (var unit in WithPossessions(role))
        {
            unit.UnitInScene = scene;
            scene.SceneUnitDict[unit.UnitIndex] = unit;

            // A carried holder has missed the event by which the scene's own holders turned saving on.
            unit.GetTargetBehaviourDecorator<TazuHolderDecorator>()?.ifDirtyValid = true;
        }
    }

    /// <summary>Removes a character and everything that it carries from a scene's units.</summary>
    public static void RemoveRolePossessions(ITazuUnit? role, ITazuScene? scene)
    {
        if (role == null || scene == null) return;
        foreach (var unit in WithPossessions(role))
        {
            unit.UnitInScene = null;
            scene.SceneUnitDict.Remove(unit.UnitIndex);
        }
    }

    static List<ITazuUnit> WithPossessions(ITazuUnit role) =>
        [.. TazuInteractUtils.WithContents(role.UnitIndex.InsId).Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>()];

    public override void Dispose()
    {
        base.Dispose();
        AllRoles.Remove(this);
        foreach (var item in Possessions) TazuInteractManager.Instance.DeleteUnit(item.UnitIndex);
    }
}
