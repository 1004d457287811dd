using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    readonly TouchListeners<TazuTouchStartEventDelegate> touchStarts = new((listener, gesture) => listener(gesture));
    readonly TouchListeners<TazuDragEventDelegate> dragStarts = new((listener, gesture) => listener(gesture));
    readonly TouchListeners<TazuDragEventDelegate> drags = new((listener, gesture) => listener(gesture));
    readonly TouchListeners<TazuDragEventDelegate> dragEnds = new((listener, gesture) => listener(gesture));
    readonly TouchListeners<TazuClickDelegate> touchEnds = new((listener, gesture) => listener(gesture));

    readonly RayHit[] rayHits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];

    /// <summary>A finger has come down, on a unit or on the background.</summary>
    public event TazuTouchStartEventDelegate? TouchStartEvent { add => touchStarts.Add(value); remove => touchStarts.Remove(value); }

    /// <summary>A finger that came down on a touch shape has been lifted, whether it dragged or not.</summary>
    public event TazuClickDelegate? ClickEvent { add => touchEnds.Add(value); remove => touchEnds.Remove(value); }

    /// <summary>A finger that came down on a touch shape has moved far enough to drag.</summary>
    public event TazuDragEventDelegate? DragStartEvent { add => dragStarts.Add(value); remove => dragStarts.Remove(value); }

    /// <summary>Raised once in every tick of a drag, whether the finger has moved or not.</summary>
    public event TazuDragEventDelegate? DraggingEvent { add => drags.Add(value); remove => drags.Remove(value); }

    /// <summary>A dragging finger is being lifted. <see cref="ClickEvent"/> follows at once.</summary>
    public event TazuDragEventDelegate? DragEndEvent { add => dragEnds.Add(value); remove => dragEnds.Remove(value); }

    /// <summary>The gesture of each finger, by finger index.</summary>
    public Dictionary<int, TazuGesture> GestureDict { get; } = [];

    /// <summary>The touch shape of each finger's first hit, for the fingers that are down on a unit.</summary>
    public Dictionary<int, TouchShape> DraggingColliderDict { get; } = [];

    /// <summary>The finger that dragged last; null when no drag is in progress.</summary>
    public FingerGesture? CurDragGesture { get; private set; }

    internal ShapeOwners ShapeOwners { get; } = new();

    /// <summary>The unit of the current scene that owns a touch shape.</summary>
    public ITazuUnit? UnitOf(TouchShape? shape) => shape == null || CurScene == null ? null : ShapeOwners.Find(shape, CurScene);

    /// <summary>Subscribes handlers to the five steps of every touch. Returns the action that unsubscribes them.</summary>
    /// <param name="onlyFor">The instance number of the unit that a touch must concern; 0 hears every touch.</param>
    internal Action Subscribe(
        TazuTouchStartEventDelegate? down = null, TazuDragEventDelegate? start = null, TazuDragEventDelegate? drag = null,
        TazuDragEventDelegate? end = null, TazuClickDelegate? up = null, int onlyFor = 0)
    {
        touchStarts.Add(down, onlyFor);
        dragStarts.Add(start, onlyFor);
        drags.Add(drag, onlyFor);
        dragEnds.Add(end, onlyFor);
        touchEnds.Add(up, onlyFor);
        return () =>
        {
            touchStarts.Remove(down, onlyFor);
            dragStarts.Remove(start, onlyFor);
            drags.Remove(drag, onlyFor);
            dragEnds.Remove(end, onlyFor);
            touchEnds.Remove(up, onlyFor);
        };
    }

    /// <summary>Whether a unit does something while a finger that came down on it moves about.</summary>
    internal bool FollowsDrags(ITazuUnit unit) => dragStarts.Has(unit.UnitIndex.InsId) || drags.Has(unit.UnitIndex.InsId);

    void ListenForTouches()
    {
        var fingers = World.Current.Fingers;
        fingers.PickingCamera = TazuCam;
        fingers.TouchStart += OnTouchStart;
        fingers.TouchUp += OnTouchUp;
        fingers.DragStart += OnDragStart;
        fingers.Drag += OnDrag;
        fingers.DragEnd += OnDragEnd;
        fingers.Swipe += OnSwipe;
        fingers.SwipeEnd += OnSwipeEnd;
        listeners.AtEnd(() =>
        {
            fingers.TouchStart -= OnTouchStart;
            fingers.TouchUp -= OnTouchUp;
            fingers.DragStart -= OnDragStart;
            fingers.Drag -= OnDrag;
            fingers.DragEnd -= OnDragEnd;
            fingers.Swipe -= OnSwipe;
            fingers.SwipeEnd -= OnSwipeEnd;
        });
        listeners.On(Events.APPLICATION_FOCUS_LOSE, LetGoOfEverything);
        listeners.On(Events.SEND_SWIPPING_EVENT, PullScene);
        listeners.On(Events.SEND_SWIPE_END_EVENT, ReleaseScene);
    }

    /// <summary>Lifts every finger where it is, so that all dragged units are dropped.</summary>
    static void LetGoOfEverything() => World.Current.Fingers.ReleaseAll();

    void OnTouchStart(FingerGesture finger)
    {
        if (!curSceneShowState) return;
        var index = finger.FingerIndex;
        var hits = UnitsAmong(finger.Hits);
        if (hits is [var first, ..])
        {
            var sounds = GameConfig.ClickAudioIds;
            Extensions.PlaySound(Chance.OneOf(sounds));
            DraggingColliderDict[index] = first.value.Shape!;
        }
        if (!GestureDict.TryGetValue(index, out var gesture)) GestureDict.Add(index, gesture = new TazuGesture());
        gesture.Begin(index, finger.ScreenPosition, hits, DraggingColliderDict.GetValueOrDefault(index));
        touchStarts.Tell(gesture);
    }

    /// <summary>The selectable hits under a screen point, frontmost first.</summary>
    internal List<DKValue<TazuIndex, RayHit>> UnitsUnder(Vector2 screenPosition) =>
        UnitsAmong(rayHits.AsSpan(0, World.Current.TouchShapes.Ray(TazuCam, screenPosition, rayHits)));

    /// <summary>The units that a finger would find at a world point, frontmost first.</summary>
    internal List<ITazuUnit> UnitsAt(Vector2 point) =>
        UnitsUnder(TazuCam.WorldToScreen(new(point, 0))).ConvertAll(hit => AllUnitDict[hit.key]);

    List<DKValue<TazuIndex, RayHit>> UnitsAmong(ReadOnlySpan<RayHit> hits)
    {
        var found = new List<DKValue<TazuIndex, RayHit>>();
        if (CurScene is not { } scene) return found;

        foreach (var hit in hits)
            if (ShapeOwners.Find(hit.Shape!, scene) is { } unit) found.Add(new(unit.UnitIndex, hit));

        var willing = found.Where(hit => scene.SceneUnitDict[hit.key].CanBeSelected(hit, found)).ToList();
        return
        [
            .. willing.OrderByDescending(hit => scene.SceneUnitDict[hit.key].GetSelectPriority(hit, willing))
                .OrderBy(hit => HolderOrders.Of(hit.key), HolderOrders.FrontFirst),
        ];
    }

    void OnTouchUp(FingerGesture finger)
    {
        if (!GestureDict.TryGetValue(finger.FingerIndex, out var gesture)) return;
        var isAnnounced = curSceneShowState && finger.Picked != null && gesture.RaycastRes != null;
        gesture.IsLifted = finger.IsLifted;
        if (isAnnounced) touchEnds.Tell(gesture);
        gesture.RaycastRes = null;
        gesture.FirstCollider = null;
        DraggingColliderDict.Remove(finger.FingerIndex);
    }

    void OnDragStart(FingerGesture finger)
    {
        CurDragGesture = finger;
        if (Follow(finger) is not { } gesture) return;
        gesture.HasDragged = true;
        dragStarts.Tell(gesture);
    }

    void OnDrag(FingerGesture finger)
    {
        CurDragGesture = finger;
        if (Follow(finger) is not { } gesture) return;
        drags.Tell(gesture);
        if (gesture.RaycastRes is []) PullScene(finger.Delta);
    }

    void OnDragEnd(FingerGesture finger)
    {
        if (Follow(finger) is { } gesture)
        {
            dragEnds.Tell(gesture);
            if (gesture.RaycastRes is []) ReleaseScene(finger.Speed);
        }
        CurDragGesture = null;
    }

    void OnSwipe(FingerGesture finger) => PullScene(finger.Delta);

    void OnSwipeEnd(FingerGesture finger) => ReleaseScene(finger.Speed);

    void PullScene(Vector2 delta)
    {
        if (curSceneShowState) MoveCamera(delta, 0);
    }

    void ReleaseScene(Vector2 speed)
    {
        if (curSceneShowState) MoveCamera(speed, DRAG_OUTOFBORDER_RANGE);
    }

    /// <summary>Updates the position in a finger's gesture. Null while the world is hidden, or was when the finger came down.</summary>
    TazuGesture? Follow(FingerGesture finger)
    {
        if (!curSceneShowState || GestureDict.GetValueOrDefault(finger.FingerIndex) is not { RaycastRes: not null } gesture) return null;
        gesture.ScreenPos = finger.ScreenPosition;
        gesture.Speed = finger.Speed;
        gesture.IsLifted = finger.IsLifted;
        return gesture;
    }
}
