using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours by which a finger picks a unit up and carries it: it is lifted above everything else, grows a
/// little, stays at the finger while the room glides by, and is let go. Where it comes to rest is up to its placer.
/// </summary>
public abstract partial class TazuDraggerDecorator : TazuBehaviourDecoratorBase, ITazuDragger
{
    /// <summary>What the finger that has it does; null while nobody has it.</summary>
    TazuGesture? hand;

    Vector3 pickedUpAt;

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
    public bool WasCarried { get; private set; }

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
        WasCarried |= IsInHand;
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
        WasCarried = false;
        pickedUpAt = Sibling<TazuPlacerDecoratorBase>()?.RestingPlace ?? View.Position;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        PlayDraggingAudioHandle();
        Lift(gesture);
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
        WasCarried = true;
        View.Position = CalculateGesturePos(gesture, ifExecute: true);
        Send(Events.DRAGGER_MOVING, UnitIndex);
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
        Send(Events.DRAGGER_MOVE_END, new(UnitIndex, place ?? Outermost.GetDragEndValidatePos()));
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

    public override void Dispose()
    {
        LetGo();
        base.Dispose();
    }
}
