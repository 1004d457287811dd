using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours that decide where a released unit comes to rest: in the frontmost holder under it that accepts
/// it, or else on the nearest floor. The placer also knows the unit's holder, and leaves that holder on a pick-up.
/// </summary>
[Reads("lies", nameof(tazuPlacerBehaviourItem.relatedStrVal))]
public abstract partial class TazuPlacerDecoratorBase : TazuBehaviourDecoratorBase, ITazuPlacer
{
    public const string PLACER_ROOT_NAME = "placeRoot";
    public const string POINT_ROOT_NAME = "point";
    public const string POLYGON_ROOT_NAME = "polygon";

    /// <summary>The child of "placeRoot" that has the check nodes for each kind of hold area.</summary>
    public static readonly IReadOnlyDictionary<EHoldTriggerAreaType, string> PlacerRootNameDict =
        new Dictionary<EHoldTriggerAreaType, string>
        {
            [EHoldTriggerAreaType.Point] = POINT_ROOT_NAME,
            [EHoldTriggerAreaType.Polygon] = POLYGON_ROOT_NAME,
        };

    /// <summary>The move that a holder has started, with its target in the hold root's space.</summary>
    (Vector3 Target, Tween Move)? heading;

    /// <summary>From where a finger has picked the unit up.</summary>
    Origin? takenFrom;

    protected TazuPlacerDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        PlacerBehaviourCfg = DataManager.Instance.GetTazuPlacerBehaviourItemByID(behaviourId) ?? new();
        ResolveConfigDatas();
        IsHandedOut = Row.relatedStrVal == "apart";
        TrsPlacerRoot = View.Find(PLACER_ROOT_NAME);
        OnMine(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitPlaceFailedTryToDropHandle);
        OnMine(Events.START_MOVE_DRAGGER, OnStartMoveDraggerHandle);
        OnMine(Events.DRAGGER_MOVING, DraggerMovingHandle);
        OnMine(Events.DRAGGER_MOVE_END, OnUnitDragEndHandle);
        OnMine(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, GetRaycastresPlaceOrDropCheckHandle);
        OnMine(Events.UPDATE_PLACER_ROLLBACK_STATE, UpdateRollbackStateHandle);
        OnReset(() =>
        {
            Unlock();
            ResetStatePrepareRollbackHandle();
        });
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Placer;

    public virtual EPlacerType PlacerType => (EPlacerType)new BehaviourId(BehaviourId).SubType;

    /// <summary>This behaviour's row in the placer table.</summary>
    public tazuPlacerBehaviourItem PlacerBehaviourCfg { get; }

    /// <summary>Short for <see cref="PlacerBehaviourCfg"/>.</summary>
    protected tazuPlacerBehaviourItem Row => PlacerBehaviourCfg;

    /// <summary>The first kind of hold area that the row lists.</summary>
    public EHoldTriggerAreaType TriggerAreaType =>
        Row.holdAreaType is [var first, ..] ? HoldId.AreaTypeOf(first) : EHoldTriggerAreaType.Invalid;

    /// <summary>The node above all check nodes; null when the drawing has none.</summary>
    public Node? TrsPlacerRoot { get; }

    /// <summary>Whether the unit has a face and a body: a friend, or one of the nursery's babies, whom holders take as things.</summary>
    public bool IsCharacter => TazuHolderRoleNew.IsCharacter(UnitIndex.InsId);

    public TazuHolderDecorator? PlacerHolder
    {
        get;
        private set
        {
            if (field != null) Unlock();
            field = value;
            OnHolderChanged();
        }
    }

    /// <summary>Hook: the unit has come to another holder, or to none.</summary>
    protected virtual void OnHolderChanged() { }

    public int CurHoldedId { get; set; } = HoldId.None;

    public bool ifPreOrder { get; set; }

    public bool ifRollbacking { get; private set; }

    /// <summary>While <see cref="ifRollbacking"/>, the world position that the sort node will have on arrival.</summary>
    protected Vector3 rollbackTarPos { get; private set; }

    /// <summary>The offset from the view's origin to the point that rests on a point holder.</summary>
    public virtual Vector2 RestOffset => DropNodeOffset;

    /// <summary>The part of a floor that a piece of furniture covers; null for other units.</summary>
    public virtual Box? Footprint => null;

    /// <summary>Hook for reading more of the row. Runs in the base constructor, before a subclass's constructor.</summary>
    protected virtual void ResolveConfigDatas() { }

    public override void InitBehaviour() { }

    /// <summary>The check nodes by hold id: a holder accepts the unit only when all of them lie over its trigger shape.</summary>
    public IReadOnlyDictionary<int, IReadOnlyList<Node>> TriggerAreaDict => field ??=
        new[] { HoldId.Point, HoldId.Polygon }.ToDictionary(holdId => holdId, CheckNodesFor);

    IReadOnlyList<Node> CheckNodesFor(int holdId) =>
        TrsPlacerRoot?.Find(PlacerRootNameDict[HoldId.AreaTypeOf(holdId)])?.Children ?? [];

    /// <summary>Hook: a character has just taken the unit in a hand, and the unit may choose its own pose there.</summary>
    public virtual void LoadPlacerAtRoleHandSpecificPos(bool ifLeft) { }

    /// <summary>Plays the landing sound.</summary>
    public void Land() => PlaySound(Row.landAudioId);

    // On the way to a resting place

    /// <summary>Counts the unit as being at a target in its parent's space for as long as a move is running.</summary>
    internal void HeadFor(Vector3 target, Tween move) => heading = (target, move);

    internal bool IsHeadingSomewhere => heading is { Move.IsOver: false };

    /// <summary>The view's world position, or the one that it will have when its holder's move has ended.</summary>
    public Vector3 RestingPlace => heading is { Move.IsOver: false, Target: var target } && View.Parent is { } holdRoot
        ? new Vector3(holdRoot.PointToWorld(target.AsVector2()), holdRoot.Position.Z + target.Z)
        : View.Position;

    /// <summary>The sort node's world position at <see cref="RestingPlace"/>.</summary>
    internal Vector3 RestingSortPoint =>
        heading is { Move.IsOver: false } ? RestingPlace + (TrsSortRoot.Position - View.Position) : TrsSortRoot.Position;

    public virtual float GetInHolderSortCondition() => ifRollbacking ? RollbackSortCondition() : RestingSortPoint.Y;

    protected virtual float RollbackSortCondition() => rollbackTarPos.Y;

    void UpdateRollbackStateHandle(bool isFlying, Vector3 target) => (ifRollbacking, rollbackTarPos) = (isFlying, target);

    // Leaving a holder

    /// <summary>Changes the unit's holder; the previous holder removes the unit from its contents.</summary>
    public void SetHolder(TazuHolderDecorator? holder)
    {
        if (holder == PlacerHolder) return;
        PlacerHolder?.RemovePlacer(this);
        PlacerHolder = holder;
    }

    /// <summary>
    /// Lets a finger take the unit again, whoever has forbidden that. A unit that leaves its holder or is reset is unlocked, so
    /// a shut cupboard or a bed with a drawn curtain can lock its contents without looking after them later.
    /// </summary>
    void Unlock() => Sibling<TazuDraggerDecorator>()?.CanBeDragged = true;

    /// <summary>Takes the unit out of its holder as a pick-up would, and lets it fall to the nearest floor.</summary>
    public void FallOff()
    {
        GetOut();
        FallBeside();
    }

    /// <summary>Takes the unit out of its holder as a pick-up would, and leaves it where it is.</summary>
    internal void GetOut()
    {
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        Send(Events.TRY_SET_ROLE_AS_IDLE_STATE, UnitIndex);
    }

    /// <summary>Lets the unit fall to the nearest floor. What a machine or a tree gives never hides what it gave before.</summary>
    internal void FallBeside() => PlaceByItself(() => Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitIndex));

    /// <summary>Runs a placement for which no child has let go of the unit.</summary>
    void PlaceByItself(Action place)
    {
        FallsByItself = true;
        try
        {
            place();
        }
        finally
        {
            FallsByItself = false;
        }
    }

    /// <summary>Whether the unit is falling although no child has let go of it.</summary>
    internal bool FallsByItself { get; private set; }

    /// <summary>
    /// Whether a tap has made the unit, and nobody has carried it yet: each slice of a cake drops beside the one before. So do presents,
    /// balloons and the like, whose rows say so.
    /// </summary>
    internal bool IsHandedOut { get; set; }

    /// <summary>Whether the unit comes from where others come from, too, and would land on them: nobody has aimed at a place.</summary>
    internal bool LiesApart => !IsCharacter && (FallsByItself || IsHandedOut);

    /// <summary>The unit is picked up: it leaves its holder, is parented to the scene, and gets its default rotation and scale.</summary>
    protected virtual void OnStartMoveDraggerHandle()
    {
        takenFrom = null;
        if (PlacerHolder is not { } holder) return;
        var isOnFinger = Sibling<TazuDraggerDecorator>() is { IsInHand: true };
        if (isOnFinger) IsHandedOut = false;
        if (isOnFinger && holder is not TazuHolderRoleNew) takenFrom = Origin.Of(this, holder);
        Send(Events.START_MOVE_PLACER_FROM_HOLDER, new(UnitIndex, holder.UnitIndex));
        PlacerHolder = null;
        CurHoldedId = HoldId.None;
        if (TazuInteractManager.Instance.CurScene is { } scene) View.SetParent(scene.TazuScene);
        Outermost.LoadDefUnitRotAndScaleData();
    }

    /// <summary>Hook: one step of a drag of this unit.</summary>
    protected virtual void DraggerMovingHandle() { }

    /// <summary>The unit is about to be reset, and leaves its holder first.</summary>
    protected virtual void ResetStatePrepareRollbackHandle()
    {
        if (PlacerHolder != null) Send(Events.START_MOVE_DRAGGER, UnitIndex);
    }

    public override void Dispose()
    {
        base.Dispose();
        SetHolder(null);
    }
}
