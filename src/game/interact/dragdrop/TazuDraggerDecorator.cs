using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours by which a finger picks a unit up and carries it: it is lifted above everything else, grows a
/// little, stays at the finger while the room glides by, and is let go. Where it comes to rest is up to its placer.
/// </summary>
public abstract class TazuDraggerDecorator : TazuBehaviourDecoratorBase, ITazuDragger
{
    /// <summary>What a second finger carries lies over all parts of what the first one carries.</summary>
    const int OrdersForEachFinger = 1000;

    /// <summary>What the finger that has it does; null while nobody has it.</summary>
    TazuGesture? hand;

    Vector3 cameraPlace, pickedUpAt;
    bool isUnderWay;

    protected TazuDraggerDecorator(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        DraggerBehaviourCfg = DataManager.Instance.GetTazuDraggerBehaviourItemByID(behaviourId) ?? new();
        DragCollider = FindDragCollider();
        ListenToFingers();
        ListenToOthers();
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Dragger;

    public virtual EDraggerType DraggerType => (EDraggerType)new BehaviourId(BehaviourId).SubType;

    public tazuDraggerBehaviourItem DraggerBehaviourCfg { get; }

    /// <summary>Where it is taken hold of; if it has several looks, such as a book, where the one is that it shows.</summary>
    public virtual TouchShape? DragCollider { get => field ?? ShownLook(); protected set; }

    public bool CanBeDragged { get; private set; } = true;

    /// <summary>Whether a finger has it.</summary>
    public bool IsInHand => hand != null;

    /// <summary>Whether the last finger that had it carried it about; else it only tapped it.</summary>
    public bool WasCarried => isUnderWay;

    /// <summary>The finger has it by its lower part, and so doesn't hide it.</summary>
    public virtual Vector3 DragOffset
    {
        get
        {
            if (DragCollider?.Bounds is not { } box) return GameConfig.COMMON_ITEM_DRAG_OFFSET;
            var above = Math.Min(GameConfig.COMMON_ITEM_DRAG_OFFSET.Y, (box.Max.Y - box.Min.Y) / 2);
            return View.Position - new Vector3((box.Min + box.Max) / 2 - new Vector2(0, above), View.Position.Z);
        }
    }

    /// <summary>What sounds while it is carried.</summary>
    protected AudioClipBase? dragClip { get; set; }

    protected static Camera cam => TazuInteractManager.Instance.TazuCam;

    protected virtual TouchShape? FindDragCollider() => View.Find(DraggerBehaviourCfg.DragColliderNode)?.Get<TouchShape>();

    TouchShape? ShownLook()
    {
        foreach (var look in View.Children)
            if (look.Active && look.Get<TouchShape>() is { } shape) return shape;
        return null;
    }

    public override void InitBehaviour() { }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && hit.value.Shape == DragCollider;

    public virtual bool CheckDragActionTrigger(TazuGesture gesture) =>
        CanBeDragged && DragCollider != null && gesture.FirstCollider == DragCollider;

    // A finger comes down, moves and is lifted. Every finger of the screen is told of here; most mean something else.

    void ListenToFingers()
    {
        var manager = TazuInteractManager.Instance;
        manager.TouchStartEvent += OnTouchStartUnit;
        manager.DragStartEvent += OnBeginDragUnit;
        manager.DraggingEvent += OnDraggingUnit;
        manager.DragEndEvent += OnEndDragUnit;
        manager.ClickEvent += OnTouchEndUnit;
        AtEnd(() =>
        {
            manager.TouchStartEvent -= OnTouchStartUnit;
            manager.DragStartEvent -= OnBeginDragUnit;
            manager.DraggingEvent -= OnDraggingUnit;
            manager.DragEndEvent -= OnEndDragUnit;
            manager.ClickEvent -= OnTouchEndUnit;
        });
    }

    public virtual void OnTouchStartUnit(TazuGesture gesture)
    {
        if (IsInHand || !OnTouchStartUnitCheck(gesture)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        TouchStartHandle(gesture);
    }

    public virtual void OnBeginDragUnit(TazuGesture gesture)
    {
        if (IsMine(gesture)) BeginDragHandle(gesture);
    }

    public virtual void OnDraggingUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        isUnderWay |= IsInHand;
        DraggingHandle(gesture);
    }

    public virtual void OnEndDragUnit(TazuGesture gesture)
    {
        if (IsMine(gesture)) DragEndHandle(gesture);
    }

    public virtual void OnTouchEndUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        TouchEndHandle(gesture);
        LetGo();
    }

    /// <summary>The finger that has it is the only one that counts, whatever else it may have touched since.</summary>
    protected bool IsMine(TazuGesture gesture) => hand != null
        ? gesture.FingerIndex == hand.FingerIndex
        : gesture.FingerIndex == LatestGestureFingerIndex && CheckDragActionTrigger(gesture);

    // What happens then

    protected virtual bool OnTouchStartUnitCheck(TazuGesture gesture) => CheckDragActionTrigger(gesture);

    protected virtual void TouchStartHandle(TazuGesture gesture) => OnTouchStartDefault(gesture);

    protected virtual void BeginDragHandle(TazuGesture gesture) => OnBeginDragDefault(gesture);

    protected virtual void DraggingHandle(TazuGesture gesture) => OnDraggingDefault(gesture);

    protected virtual void DragEndHandle(TazuGesture gesture) { }

    protected virtual void TouchEndHandle(TazuGesture gesture) => OnTouchEndDefault(gesture);

    /// <summary>Picks it up.</summary>
    public void OnTouchStartDefault(TazuGesture gesture)
    {
        if (!CanBeDragged || IsInHand) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        hand = gesture;
        isUnderWay = false;
        pickedUpAt = View.Position;
        Send(EGameEvent.START_MOVE_DRAGGER, UnitIndex);
        PlayDraggingAudioHandle();
        cameraPlace = cam.Node.LocalPosition;
        World.Current.LateTick.Add(StayInHand);
        Lift();
        Outermost.LoadDefUnitRotAndScaleData();
        TouchStartTween(gesture);
        ShowWithoutMasks();
        TouchStartExtraHandle(gesture);
    }

    public void OnBeginDragDefault(TazuGesture gesture)
    {
        if (IsInHand) TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
    }

    public void OnDraggingDefault(TazuGesture gesture)
    {
        if (!IsInHand) return;
        hand = gesture;
        isUnderWay = true;
        View.Position = CalculateGesturePos(gesture, ifExecute: true);
        Send(EGameEvent.DRAGGER_MOVING, UnitIndex);
    }

    public void OnDragEndDefault(TazuGesture gesture) { }

    /// <summary>Lets it go. After a mere tap it sinks back to where it was, or things would wander with each tap.</summary>
    /// <param name="place">The point of the world under which it looks for a place, when that isn't its own foot.</param>
    public void OnTouchEndDefault(TazuGesture gesture, Vector3? place = null)
    {
        if (!CanBeDragged || gesture.FingerIndex != LatestGestureFingerIndex) return;
        var lifted = View.Position;
        var isTap = IsInHand && !WasCarried;
        if (isTap) View.Position = pickedUpAt;
        LetGo();
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
        Send(EGameEvent.DRAGGER_MOVE_END, new DKValue<TazuIndex, Vector3>(UnitIndex, place ?? Outermost.GetDragEndValidatePos()));
        if (isTap && TazuInteractManager.Instance.UnitTweeners.ContainsKey(UnitIndex)) View.Position = lifted;
    }

    /// <summary>The end of every time in a hand, however it comes about.</summary>
    protected void LetGo()
    {
        Extensions.StopSound(dragClip);
        dragClip = null;
        if (hand == null) return;
        hand = null;
        World.Current.LateTick.Remove(StayInHand);
    }

    /// <summary>It has been picked up.</summary>
    protected virtual void TouchStartExtraHandle(TazuGesture gesture) { }

    /// <summary>Sounds until it is let go.</summary>
    protected virtual void PlayDraggingAudioHandle()
    {
        Extensions.StopSound(dragClip);
        dragClip = DraggerBehaviourCfg.relatedIntVal == 0
            ? null
            : Extensions.PlaySound(DraggerBehaviourCfg.relatedIntVal, handleType: EAudioFinHandleType.Circulate);
    }

    // Where it is and how it looks in a hand

    /// <summary>It flies to the finger and grows a little.</summary>
    protected virtual void TouchStartTween(TazuGesture gesture)
    {
        var from = View.Position;
        CalculateGesturePos(gesture, ifExecute: true);
        TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, new Sequence(View)
            .Append(Tween.Value(View, 0, 1, GameConfig.DRAG_UNIT_SCALE_DURATION,
                part => View.Position = Vector3.Lerp(from, CalculateGesturePos(gesture, ifExecute: false), part)))
            .Join(View.ScaleTo(View.LocalScale * GameConfig.DRAG_UNIT_SCALE_RATIO, GameConfig.DRAG_UNIT_SCALE_DURATION)));
    }

    /// <summary>Back to its own size, for those who put it down themselves.</summary>
    protected virtual void TouchEndTween() =>
        TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, View.ScaleTo(Outermost.DefaultScale, GameConfig.DRAG_UNIT_SCALE_DURATION));

    /// <summary>Where it belongs for this place of the finger.</summary>
    /// <param name="ifExecute">Whether the scene scrolls when that is near an edge of the screen.</param>
    protected virtual Vector3 CalculateGesturePos(TazuGesture gesture, bool ifExecute)
    {
        if (ifExecute) ScrollAtEdge(gesture.ScreenPos.X);
        return cam.ScreenToWorld(gesture.ScreenPos) with { Z = View.Position.Z } + DragOffset;
    }

    /// <summary>The nearer to the edge, the faster.</summary>
    static void ScrollAtEdge(float x)
    {
        var manager = TazuInteractManager.Instance;
        var (left, right) = (manager.CamBorderCheckRange.X, manager.CamBorderCheckRange.Y);
        var depth = Math.Max(left - x, x - right);
        if (depth <= 0) return;
        var step = (depth / TazuInteractManager.VIEWPORT_BORDER_THRESHOULD * TazuInteractManager.CAM_INBORDER_ACCELERATE
            + TazuInteractManager.CAM_INBORDER_MOVE_VELOCITY) * manager.DragMoveRatio;
        manager.MoveCamera(new Vector2(x < left ? step : -step, 0), TazuInteractManager.DRAG_OUTOFBORDER_RANGE);
    }

    /// <summary>The room may glide on under a finger that rests, and somebody may have ordered it anew.</summary>
    void StayInHand()
    {
        var glide = cam.Node.LocalPosition - cameraPlace;
        cameraPlace = cam.Node.LocalPosition;
        if (glide != Vector3.Zero && isUnderWay) DraggingHandle(hand!);
        else View.Position += glide;
        if (hand != null && RenderOrder.OrderMin <= TopOfScene) Lift();
    }

    static int TopOfScene => TazuInteractManager.Instance.CurScene?.RenderOrder.OrderMax ?? 0;

    void Lift() => Outermost.ReOrder(OnTouchStartRenderOrder() + LatestGestureFingerIndex * OrdersForEachFinger, ifSaveOrder: true);

    /// <summary>The order above which it is drawn while it is carried.</summary>
    protected virtual int OnTouchStartRenderOrder() => TopOfScene;

    /// <summary>What was cut to a window or a pocket is whole in a hand.</summary>
    void ShowWithoutMasks()
    {
        foreach (var sprite in View.GetAllBelow<Sprite>(inactiveToo: true))
            if (sprite.Node.GetAbove<SpriteMask>() == null) sprite.MaskInteraction = MaskInteraction.None;
    }

    // Other behaviours that have a say

    void ListenToOthers()
    {
        On<DKValue<TazuIndex, bool>>(EGameEvent.UPDATE_DRAGGER_VALID_STATE, state =>
        {
            if (state.key == UnitIndex) UpdateDraggerValidState(state.value);
        });
        On<DKValue<TazuIndex, int>>(EGameEvent.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER, begin =>
        {
            if (begin.key == UnitIndex && GestureOf(begin.value) is { } gesture) ForceToBeginDragDraggerHandle(gesture);
        });
        On<DKValue<TazuIndex, Vector2, int>>(EGameEvent.FORCE_TO_DRAGGING_TARGET_DRAGGER, move =>
        {
            if (move.key != UnitIndex || GestureOf(move.value2) is not { } gesture) return;
            gesture.ScreenPos = move.value1;
            OnDraggingDefault(gesture);
        });
        On<DKValue<TazuIndex, int>>(EGameEvent.FORCE_TO_END_DRAG_TARGET_DRAGGER, end =>
        {
            if (end.key == UnitIndex && GestureOf(end.value) is { } gesture) ForceToDragEndDraggerHandle(gesture);
        });
        On<int>(EGameEvent.RESET_UNIT_STATE_PREPARE_ROLLBACK, insId =>
        {
            if (insId != UnitIndex.InsId || hand is not { } gesture) return;
            LetGo();
            Dismiss(gesture);
        });
    }

    static TazuGesture? GestureOf(int finger) => TazuInteractManager.Instance.GestureDict.GetValueOrDefault(finger);

    /// <summary>Whether it can be carried; a hand that has it when it can't any more lets it go.</summary>
    protected virtual void UpdateDraggerValidState(bool isValid)
    {
        if (!isValid && hand != null) OnTouchEndDefault(hand);
        CanBeDragged = isValid;
    }

    /// <summary>Somebody who was touched hands the finger on to this unit.</summary>
    protected virtual void ForceToBeginDragDraggerHandle(TazuGesture gesture)
    {
        gesture.FirstCollider = DragCollider;
        var at = gesture.RaycastRes?.FindIndex(hit => hit.key == UnitIndex) ?? -1;
        if (at > 0)
        {
            var hit = gesture.RaycastRes![at];
            gesture.RaycastRes.RemoveAt(at);
            gesture.RaycastRes.Insert(0, hit);
        }
        OnTouchStartDefault(gesture);
        OnBeginDragDefault(gesture);
    }

    /// <summary>Somebody takes it out of the hand.</summary>
    protected virtual void ForceToDragEndDraggerHandle(TazuGesture gesture)
    {
        OnTouchEndDefault(gesture);
        Dismiss(gesture);
    }

    /// <summary>A finger has done with it, even if it stays down.</summary>
    void Dismiss(TazuGesture gesture)
    {
        if (gesture.FirstCollider == DragCollider) gesture.FirstCollider = null;
    }

    public override void Dispose()
    {
        LetGo();
        base.Dispose();
    }
}
