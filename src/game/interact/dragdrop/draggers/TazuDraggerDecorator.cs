using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours by which a finger picks a unit up and carries it. The unit is drawn above the scene, grows a
/// little and follows the finger until it is released. Where it lands is up to its placer.
/// </summary>
/// <remarks>
/// Each step of a touch has three levels. <c>On...Unit</c> hears every finger and tests whether the gesture is its own,
/// <c>...Handle</c> gets only its own, and <c>On...Default</c> does the usual work. Override the first or the second.
/// </remarks>
public abstract partial class TazuDraggerDecorator : TazuBehaviourDecoratorBase, ITazuDragger
{
    const float SecondsOfQuickTap = 0.2f;

    protected TazuDraggerDecorator(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        DraggerBehaviourCfg = DataManager.Instance.GetTazuDraggerBehaviourItemByID(behaviourId) ?? new();
        DraggerType = (EDraggerType)new BehaviourId(behaviourId).SubType;
        InitDragCollider();
        AtEnd(TazuInteractManager.Instance.Subscribe(
            DeliverTouchStart, OnBeginDragUnit, DeliverDrag, DeliverDragEnd, DeliverTouchUp, onlyFor: UnitIndex.InsId));
        ListenToEvents();
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Dragger;

    public virtual EDraggerType DraggerType { get; protected set; }

    public tazuDraggerBehaviourItem DraggerBehaviourCfg { get; }

    /// <summary>Short for <see cref="DraggerBehaviourCfg"/>.</summary>
    protected tazuDraggerBehaviourItem Row => DraggerBehaviourCfg;

    /// <summary>The touch shape that starts a drag. A drawing with several looks, such as a book, uses that of the shown look.</summary>
    public virtual TouchShape? DragCollider { get => field ?? ShapeOfShownLook(); protected set; }

    /// <summary>
    /// While false, the unit can neither be selected nor picked up, nor can what lies on it. Setting it to false drops a unit that is held.
    /// </summary>
    public bool CanBeDragged
    {
        get => field && Carrier is not { CanBeDragged: false };
        set
        {
            if (!value) InterruptHold(drops: true);
            field = value;
        }
    } = true;

    TazuDraggerDecorator? Carrier =>
        Sibling<TazuPlacerDecoratorBase>()?.PlacerHolder?.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>();

    /// <summary>Whether a finger can do nothing to the unit now but move it. No behaviour of the unit hears of taps then.</summary>
    internal virtual bool OnlyMoves => false;

    /// <summary>The unit with all its layers.</summary>
    public TazuBehaviourDecoratorBase TotalIns => (TazuBehaviourDecoratorBase)Outermost;

    protected static Camera cam => TazuInteractManager.Instance.TazuCam;

    protected virtual void InitDragCollider() => DragCollider = View.Find(Row.DragColliderNode)?.Get<TouchShape>();

    TouchShape? ShapeOfShownLook()
    {
        foreach (var look in View.Children)
            if (look.Active && look.Get<TouchShape>() is { } shape) return shape;
        return null;
    }

    public override void InitBehaviour() { }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && hit.value.Shape == DragCollider;

    public virtual bool CheckDragActionTrigger(TazuGesture gesture) =>
        CanBeDragged && gesture.FirstCollider is { } shape && shape == DragCollider;

    /// <summary>Whether a gesture is the one that holds this unit or, while none does, that last touched its drag collider.</summary>
    protected bool IsMine(TazuGesture gesture) =>
        gesture == hand ? gesture.FirstCollider != null : IsMyFinger(gesture) && CheckDragActionTrigger(gesture);

    bool IsMyFinger(TazuGesture gesture) => gesture.FingerIndex == (hand?.FingerIndex ?? LatestGestureFingerIndex);

    /// <summary>
    /// Whether the finger came down on this unit and was lifted without dragging. Ask it when the hold ends; it is false for a
    /// hold that was cut short.
    /// </summary>
    protected bool IsTap(TazuGesture gesture) => gesture is { IsLifted: true, HasDragged: false } && gesture.IsOn(UnitIndex);

    /// <summary>Like <see cref="IsTap"/>, but what counts is that the touch was short. The finger may have dragged.</summary>
    protected bool CheckClick(TazuGesture gesture) =>
        gesture.IsLifted && gesture.Seconds < SecondsOfQuickTap && gesture.IsOn(UnitIndex);

    public virtual void OnTouchStartUnit(TazuGesture gesture)
    {
        if (IsInHand || !OnTouchStartUnitCheck(gesture)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        TouchStartHandle(gesture);
    }

    public virtual void OnBeginDragUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        BeginDragHandle(gesture);
        ExtraBeginDragHandle(gesture);
    }

    /// <summary>Called in every tick of a drag, whether the finger has moved or not.</summary>
    public virtual void OnDraggingUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        MarkCarried(gesture);
        DraggingHandle(gesture);
        if (IsInHand && HoverProbe.IsDue) ExtarDraggingHandle(gesture);
    }

    public virtual void OnEndDragUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        DragEndHandle(gesture);
        ExtraEndDragHandle(gesture);
    }

    public virtual void OnTouchEndUnit(TazuGesture gesture)
    {
        if (IsMine(gesture)) Release(gesture);
    }

    protected virtual bool OnTouchStartUnitCheck(TazuGesture gesture) => CheckDragActionTrigger(gesture);

    protected virtual void TouchStartHandle(TazuGesture gesture) => OnTouchStartDefault(gesture);

    protected virtual void BeginDragHandle(TazuGesture gesture) => OnBeginDragDefault(gesture);

    protected virtual void DraggingHandle(TazuGesture gesture) => OnDraggingDefault(gesture);

    protected virtual void DragEndHandle(TazuGesture gesture) { }

    /// <summary>
    /// Called when the finger is lifted, and when the hold is cut short in any way but a deletion: then
    /// <see cref="TazuGesture.IsLifted"/> is false.
    /// </summary>
    protected virtual void TouchEndHandle(TazuGesture gesture) => OnTouchEndDefault(gesture);

    /// <summary>Called at the end of the pick-up.</summary>
    protected virtual void TouchStartExtraHandle(TazuGesture gesture) { }

    /// <summary>Called when a drag has begun. Start here what is to run only while the unit is dragged.</summary>
    protected virtual void ExtraBeginDragHandle(TazuGesture gesture) { }

    /// <summary>Called at the end of every drag that has begun, unless the unit is deleted.</summary>
    protected virtual void ExtraEndDragHandle(TazuGesture gesture) { }

    /// <summary>Called once at the end of every hold, after the drop if there is one. Stop here what the pick-up has started.</summary>
    protected virtual void TouchEndExtraHandle(TazuGesture gesture) { }

    /// <summary>Picks the unit up: takes it off its holder, draws it above the scene and flies it to the finger.</summary>
    public void OnTouchStartDefault(TazuGesture gesture)
    {
        if (!CanBeDragged || IsInHand) return;
        BeginHold(gesture);
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        if (!IsInHand) return;    // a listener has reset, locked or deleted the unit

        PlayDraggingAudioHandle();
        Lift(gesture);
        TotalIns.LoadDefUnitRotAndScaleData();
        TouchStartTween(gesture);
        ShowWithoutMasks();
        TouchStartExtraHandle(gesture);
    }

    /// <summary>Stops the pick-up tween where it is.</summary>
    public void OnBeginDragDefault(TazuGesture gesture)
    {
        if (IsInHand && IsMyFinger(gesture)) TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
    }

    /// <summary>Moves the unit to the finger, and scrolls the scene near the edges of the screen.</summary>
    public void OnDraggingDefault(TazuGesture gesture)
    {
        if (!IsInHand || !IsMyFinger(gesture)) return;
        MarkCarried(gesture);
        MoveWithFinger(CalculateGesturePos(gesture, ifExecute: true));
        Send(Events.DRAGGER_MOVING, UnitIndex);
    }

    public void OnDragEndDefault(TazuGesture gesture, Vector3? place = null) { }

    /// <summary>
    /// Ends the hold and asks the placer for a place. After a tap the unit is placed from where it was picked up, or it
    /// would wander with every tap.
    /// </summary>
    /// <param name="place">The world point at which holders are looked for; the unit's drop point when null.</param>
    public void OnTouchEndDefault(TazuGesture gesture, Vector3? place = null)
    {
        if (!CanBeDragged || !IsMyFinger(gesture) || isReleasedWithoutDrop) return;
        var manager = TazuInteractManager.Instance;
        var lifted = View.Position;
        var isTap = hand is { WasCarried: false };
        if (isTap) View.Position = pickedUpAt;

        var ended = LeaveHand();
        manager.ClearUnitTween(UnitIndex, ifFinish: false);
        Send(Events.DRAGGER_MOVE_END, new(UnitIndex, place ?? TotalIns.GetDragEndValidatePos()));
        if (isTap && manager.UnitTweeners.ContainsKey(UnitIndex)) View.Position = lifted;    // it sinks back instead of jumping
        if (ended != null) OnHoldEnded(ended);
    }

    public override void Dispose()
    {
        FinishHold();
        base.Dispose();
    }
}
