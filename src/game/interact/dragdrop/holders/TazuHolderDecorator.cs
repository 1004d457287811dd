using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours by which a unit holds others: decides what it takes, brings that to its place, draws it
/// between its own parts, and remembers it.
/// </summary>
public abstract partial class TazuHolderDecorator : TazuBehaviourDecoratorBase, ITazuHolder
{
    /// <summary>On an axis, a size that takes everything.</summary>
    const float Unlimited = -1;

    protected TazuHolderDecorator(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        HolderBehaviourCfg = DataManager.Instance.GetTazuHolderBehaviourItemByID(behaviourId) ?? new();
        HolderSize = HolderBehaviourCfg.holderSize.Length == 0 ? new Vector2(Unlimited) : Extensions.String2Vec2(HolderBehaviourCfg.holderSize);
        foreach (var valid in HolderBehaviourCfg.validUnitIds)
            if (valid.Split(';') is [var unitCfgId, .. var rest])
                ValidUnitDict[Number(unitCfgId)] = rest is [var count, ..] ? Number(count) : 0;
        InitHolderNodes();
        InitHoldRoot();
        GenerateDirty();
        AllHolders.Add(this);

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>Every live holder, oldest first.</summary>
    public static List<TazuHolderDecorator> AllHolders => Places.Instance.Holders;

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Holder;

    public virtual EHolderType HolderType => (EHolderType)new BehaviourId(BehaviourId).SubType;

    public tazuHolderBehaviourItem HolderBehaviourCfg { get; }

    /// <summary>The floor of a room that a child can furnish.</summary>
    internal bool IsFurnishedFloor => HolderType == EHolderType.DropperBase_Editmode;

    public virtual TriggerShape TriggerInfo { get; protected set; }

    public virtual Vector2 HolderSize { get; }

    /// <summary>The only units that it takes, by their rows; everything that fits when there are none.</summary>
    public OrderedDictionary<int, int> ValidUnitDict { get; } = [];

    public virtual OrderedDictionary<TazuIndex, int> ContainedUnits { get; } = [];

    public virtual OrderedDictionary<int, Node> UsedHoldRootDict { get; } = [];

    /// <summary>What it holds goes where it goes.</summary>
    public override ITazuScene? UnitInScene
    {
        get => base.UnitInScene;
        set
        {
            base.UnitInScene = value;
            foreach (var unit in HeldUnits) unit.UnitInScene = value;
        }
    }

    protected IEnumerable<ITazuUnit> HeldUnits =>
        ContainedUnits.Keys.Select(index => TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index)).OfType<ITazuUnit>();

    /// <summary>A chance to look for more nodes of the drawing, before anything can lie in it.</summary>
    protected virtual void InitHolderNodes() { }

    protected virtual void InitHoldRoot()
    {
        TriggerInfo = new TriggerShape(HolderBehaviourCfg.TriggerAreaId, View);
        if (TriggerInfo.TriggerCollider is { } area) UsedHoldRootDict[HolderBehaviourCfg.holdAreaType] = area.Node;
    }

    public override void InitBehaviour()
    {
        InitDefaultHoldedPlacers();
        On(Events.START_MOVE_PLACER_FROM_HOLDER, RemovePlacerFromHolderHandle);
        On(Events.HOLDER_ROLLBACK_INIT_PLACER, HolderRollbackPlacerHandle);
        ListenForSaves();
    }

    /// <summary>A chance to make what lies in it from the beginning and stands in no row.</summary>
    protected virtual void InitDefaultHoldedPlacers() { }

    // What it takes

    public virtual bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        return HasRoom && IsWelcome(placer) && Fits(placer) && PlaceTypeCheck(placer, out validHoldId);
    }

    protected bool HasRoom => HolderBehaviourCfg.containedNum < 0 || ContainedUnits.Count < HolderBehaviourCfg.containedNum;

    /// <summary>Whether a unit is of a kind that may lie here.</summary>
    protected bool IsWelcome(TazuPlacerDecoratorBase placer) =>
        placer.UnitIndex != UnitIndex
        && (IfPlacerIsRole(placer) ? HolderBehaviourCfg.isRoleValid : HolderBehaviourCfg.isRoleOnly) != 1
        && !(IfPlacerIsRole(placer) && IsWithCharacter)
        && !HolderBehaviourCfg.InvalidUnitIds.Contains(placer.TazuUnitCfg.id)
        && (ValidUnitDict.Count == 0 || ValidUnitDict.ContainsKey(placer.TazuUnitCfg.id));

    /// <summary>Nobody can sit on a chair that somebody else has in a hand.</summary>
    bool IsWithCharacter
    {
        get
        {
            var holders = new List<int>();
            TazuInteractUtils.Instance.GetGraphRootNodes(UnitIndex.InsId, holders);
            return AllHolders.Exists(holder => holder is TazuHolderRoleNew && holders.Contains(holder.UnitIndex.InsId));
        }
    }

    /// <summary>Whether it is small enough. A holder that takes only some kinds has room for those.</summary>
    protected bool Fits(TazuPlacerDecoratorBase placer) => ValidUnitDict.Count > 0 || CanPlacerSizeAdaptHolderSize(placer);

    public virtual bool IfPlacerIsRole(TazuPlacerDecoratorBase placer) => placer.PlacerType is EPlacerType.RolePlacer or EPlacerType.CreatedRolePlacer;

    protected virtual bool CanPlacerSizeAdaptHolderSize(TazuPlacerDecoratorBase placer)
    {
        var size = placer.AssetSize;
        return IsEnough(HolderSize.X, size.X) && IsEnough(HolderSize.Y, size.Y);

        static bool IsEnough(float room, float size) => room == Unlimited || room >= size;
    }

    /// <summary>Whether a unit can lie in the way in which things lie here, with all of its foot over the holder.</summary>
    protected virtual bool PlaceTypeCheck(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        if (!placer.PlacerBehaviourCfg.holdAreaType.Contains(HolderBehaviourCfg.holdAreaType)) return false;
        validHoldId = HolderBehaviourCfg.holdAreaType;
        foreach (var corner in placer.FootOn(validHoldId))
            if (TriggerInfo.TriggerCollider is not { IsLive: true } area || !area.Contains(corner.Position.AsVector2())) return false;
        return true;
    }

    public virtual bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        raycast.value.Shape != null && raycast.value.Shape == TriggerInfo.TriggerCollider;

    /// <summary>What lies in it goes with it.</summary>
    public override void Dispose()
    {
        base.Dispose();
        AllHolders.Remove(this);
        var held = ContainedUnits.Keys.ToArray();
        foreach (var index in held) TazuInteractManager.Instance.ClearUnitTween(index, ifFinish: true);
        foreach (var index in held) TazuInteractManager.Instance.DeleteUnit(index);
    }
}
