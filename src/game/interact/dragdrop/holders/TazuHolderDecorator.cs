using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours by which a unit holds others. A holder decides which units it accepts, moves them to their
/// resting places, draws them between its own parts, and saves them in its record.
/// </summary>
public abstract partial class TazuHolderDecorator : TazuBehaviourDecoratorBase, ITazuHolder
{
    /// <summary>The size of a holder that takes everything; each axis counts by itself.</summary>
    public static readonly Vector2 DefaultHolderSize = new(-1);

    protected TazuHolderDecorator(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        HolderBehaviourCfg = DataManager.Instance.GetTazuHolderBehaviourItemByID(behaviourId) ?? new();
        HolderSize = Row.holderSize is { Length: > 0 } size ? Extensions.String2Vec2(size) : DefaultHolderSize;
        foreach (var valid in Row.validUnitIds)
        {
            var numbers = Array.ConvertAll(valid.Split(';'), text => int.Parse(text, CultureInfo.InvariantCulture));
            ValidUnitDict[numbers[0]] = numbers.ElementAtOrDefault(1);
        }
        InitHolderNodes();
        InitHoldRoot();
        GenerateDirty();
        AllHolders.Add(this);
        AtEnd(() => AllHolders.Remove(this));
    }

    /// <summary>Every live holder, oldest first.</summary>
    public static List<TazuHolderDecorator> AllHolders => HolderRegistry.Instance.Holders;

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Holder;

    public virtual EHolderType HolderType => (EHolderType)new BehaviourId(BehaviourId).SubType;

    public EHoldTriggerAreaType HoldAreaType => HoldId.AreaTypeOf(Row.holdAreaType);

    /// <summary>This behaviour's row in the holder table.</summary>
    public tazuHolderBehaviourItem HolderBehaviourCfg { get; }

    /// <summary>Short for <see cref="HolderBehaviourCfg"/>.</summary>
    protected tazuHolderBehaviourItem Row => HolderBehaviourCfg;

    /// <summary>Whether this is the floor of a room that a child can furnish.</summary>
    internal bool IsFurnishedFloor => HolderType == EHolderType.DropperBase_Editmode;

    public virtual TriggerShape TriggerInfo { get; protected set; }

    public virtual Vector2 HolderSize { get; }

    /// <summary>The only unit rows that the holder accepts, each with a count. When empty, everything that fits is accepted.</summary>
    public OrderedDictionary<int, int> ValidUnitDict { get; } = [];

    public virtual OrderedDictionary<TazuIndex, int> ContainedUnits { get; } = [];

    public virtual OrderedDictionary<int, Node> UsedHoldRootDict { get; } = [];

    /// <summary>Setting the scene also sets it for the held units.</summary>
    public override ITazuScene? UnitInScene
    {
        get => base.UnitInScene;
        set
        {
            base.UnitInScene = value;
            foreach (var unit in HeldUnits) unit.UnitInScene = value;
        }
    }

    protected internal IEnumerable<ITazuUnit> HeldUnits =>
        ContainedUnits.Keys.Select(index => TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index)).OfType<ITazuUnit>();

    /// <summary>Hook for finding more nodes of the drawing. Runs in the base constructor, before a subclass's constructor.</summary>
    protected virtual void InitHolderNodes() { }

    /// <summary>Finds the trigger shape and registers its node as the hold root.</summary>
    protected virtual void InitHoldRoot()
    {
        TriggerInfo = new TriggerShape(Row.TriggerAreaId, View);
        if (TriggerInfo.TriggerCollider is { } area) UsedHoldRootDict[Row.holdAreaType] = area.Node;
    }

    public override void InitBehaviour()
    {
        Init();
        On(Events.START_MOVE_PLACER_FROM_HOLDER, RemovePlacerFromHolderHandle);
        On(Events.HOLDER_ROLLBACK_INIT_PLACER, HolderRollbackPlacerHandle);
        ListenForSaves();
    }

    protected virtual void Init() => InitDefaultHoldedPlacers();

    /// <summary>Hook for creating initial contents that the row doesn't list. Runs at every build of the holder.</summary>
    protected virtual void InitDefaultHoldedPlacers() { }

    /// <summary>Hook for holders that slide to a position of their own; the base never calls it.</summary>
    protected virtual void FadeToTargetPos() { }

    // Acceptance

    public virtual bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        return HasRoom && IsWelcome(placer) && Fits(placer) && PlaceTypeCheck(placer, out validHoldId);
    }

    /// <summary>Whether the holder holds fewer units than its row allows.</summary>
    protected internal bool HasRoom => Row.containedNum < 0 || ContainedUnits.Count < Row.containedNum;

    /// <summary>Whether the row's rules about characters, its lists of units, and <see cref="Wants"/> admit this unit.</summary>
    protected bool IsWelcome(TazuPlacerDecoratorBase placer)
    {
        var isCharacter = IfPlacerIsRole(placer);
        if (placer.UnitIndex == UnitIndex) return false;
        if (isCharacter && (Row.isRoleValid == 1 || IsCarriedByCharacter())) return false;
        if (!isCharacter && Row.isRoleOnly == 1) return false;
        if (Row.InvalidUnitIds.Contains(placer.TazuUnitCfg.id)) return false;
        if (ValidUnitDict.Count > 0 && !ValidUnitDict.ContainsKey(placer.TazuUnitCfg.id)) return false;
        return Wants(placer);
    }

    /// <summary>Hook: a condition of this class's own, such as <see cref="CommonTag_CB.IsOn"/>. Asked after all other rules.</summary>
    protected virtual bool Wants(TazuPlacerDecoratorBase placer) => true;

    /// <summary>Nobody can sit on a chair that somebody else has in a hand.</summary>
    bool IsCarriedByCharacter()
    {
        var holders = new List<int>();
        TazuInteractUtils.Instance.GetGraphRootNodes(UnitIndex.InsId, holders);
        return holders.Exists(TazuHolderRoleNew.IsCharacter);
    }

    /// <summary>Whether the unit is small enough. Units on the holder's own list fit whatever their size.</summary>
    protected bool Fits(TazuPlacerDecoratorBase placer) => ValidUnitDict.Count > 0 || CanPlacerSizeAdaptHolderSize(placer);

    public virtual bool IfPlacerIsRole(TazuPlacerDecoratorBase placer) =>
        placer.PlacerType is EPlacerType.RolePlacer or EPlacerType.CreatedRolePlacer;

    protected virtual bool CanPlacerSizeAdaptHolderSize(TazuPlacerDecoratorBase placer)
    {
        var fitsWidth = HolderSize.X == DefaultHolderSize.X || HolderSize.X >= placer.AssetSize.X;
        var fitsHeight = HolderSize.Y == DefaultHolderSize.Y || HolderSize.Y >= placer.AssetSize.Y;
        return fitsWidth && fitsHeight;
    }

    /// <summary>Whether the unit supports this holder's hold id, and all its check nodes lie over the trigger shape.</summary>
    protected virtual bool PlaceTypeCheck(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        if (!placer.PlacerBehaviourCfg.holdAreaType.Contains(Row.holdAreaType)) return false;
        validHoldId = Row.holdAreaType;
        return placer.TriggerAreaDict[validHoldId].All(IsOverTrigger);
    }

    bool IsOverTrigger(Node node) => TriggerInfo.TriggerCollider is { IsLive: true } area && area.Contains(node.Position.AsVector2());

    public virtual bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        raycast.value.Shape != null && raycast.value.Shape == TriggerInfo.TriggerCollider;

    /// <summary>Also deletes the held units.</summary>
    public override void Dispose()
    {
        base.Dispose();
        DefaultRollbackDict = null;
        var held = ContainedUnits.Keys.ToArray();
        foreach (var index in held) TazuInteractManager.Instance.ClearUnitTween(index, ifFinish: true);
        foreach (var index in held) TazuInteractManager.Instance.DeleteUnit(index);
    }
}
