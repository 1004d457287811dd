using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>A finger that came down on something fixed and goes so many pixels sideways wants to see more of the room. A small child's tap is shorter.</summary>
    const float WayToPushRoom = 60;

    readonly RayHit[] rayHits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];

    /// <summary>A finger came down, on a unit or beside all of them.</summary>
    public event TazuTouchStartEventDelegate? TouchStartEvent;

    /// <summary>A finger that had found something was lifted.</summary>
    public event TazuClickDelegate? ClickEvent;

    public event TazuDragEventDelegate? DragStartEvent, DraggingEvent, DragEndEvent;

    /// <summary>What each finger does.</summary>
    public Dictionary<int, TazuGesture> GestureDict { get; } = [];

    /// <summary>The drag in progress.</summary>
    public FingerGesture? CurDragGesture { get; private set; }

    internal ShapeOwners ShapeOwners { get; } = new();

    /// <summary>The unit of the shown scene that has a touch shape.</summary>
    public ITazuUnit? UnitOf(TouchShape? shape) => shape == null || CurScene == null ? null : ShapeOwners.Find(shape, CurScene);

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
        listeners.On(Events.SEND_SWIPPING_EVENT, delta => MoveCamera(delta, 0));
        listeners.On(Events.SEND_SWIPE_END_EVENT, delta => MoveCamera(delta, DRAG_OUTOFBORDER_RANGE));
    }

    /// <summary>Every finger lets go where it is, and what it dragged finds its place.</summary>
    static void LetGoOfEverything() => World.Current.Fingers.ReleaseAll();

    void OnTouchStart(FingerGesture finger)
    {
        if (!curSceneShowState) return;
        if (!GestureDict.TryGetValue(finger.FingerIndex, out var gesture))
            GestureDict.Add(finger.FingerIndex, gesture = new TazuGesture { FingerIndex = finger.FingerIndex });
        gesture.StartPos = gesture.ScreenPos = finger.ScreenPosition;
        gesture.RaycastRes = UnitsUnder(finger.ScreenPosition);
        gesture.FirstCollider = gesture.RaycastRes is [var first, ..] ? first.value.Shape : null;
        if (gesture.FirstCollider != null) Extensions.PlaySound(World.Current.Random.GetItems(GameConfig.ClickAudioIds, 1)[0]);
        Tell(TouchStartEvent, gesture, static (listener, touch) => listener(touch));
    }

    /// <summary>The units under a point of the screen that want to be touched there, the one that is meant first.</summary>
    internal List<DKValue<TazuIndex, RayHit>> UnitsUnder(Vector2 screenPosition)
    {
        var found = new List<DKValue<TazuIndex, RayHit>>();
        if (CurScene is not { } scene) return found;

        var count = World.Current.TouchShapes.Ray(TazuCam, screenPosition, rayHits);
        foreach (var hit in rayHits.AsSpan(0, count))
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
        if (!GestureDict.TryGetValue(finger.FingerIndex, out var gesture) || gesture.RaycastRes == null) return;
        if (curSceneShowState && finger.Picked != null) Tell(ClickEvent, gesture, static (listener, touch) => listener(touch));
        gesture.RaycastRes = null;
        gesture.FirstCollider = null;
    }

    void OnDragStart(FingerGesture finger)
    {
        CurDragGesture = finger;
        if (Follow(finger) is { } gesture) Tell(DragStartEvent, gesture, static (listener, touch) => listener(touch));
    }

    void OnDrag(FingerGesture finger)
    {
        CurDragGesture = finger;
        if (Follow(finger) is not { } gesture) return;
        Tell(DraggingEvent, gesture, static (listener, touch) => listener(touch));
        if (PushesRoom(gesture)) (gesture.RaycastRes, gesture.FirstCollider) = ([], null);    // nor is it a tap any more
        if (gesture.RaycastRes is []) PushScene(finger);
    }

    bool PushesRoom(TazuGesture gesture) =>
        Math.Abs(gesture.ScreenPos.X - gesture.StartPos.X) > WayToPushRoom
        && UnitOf(gesture.FirstCollider) is { } unit && unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() == null;

    void OnDragEnd(FingerGesture finger)
    {
        if (Follow(finger) is { } gesture)
        {
            Tell(DragEndEvent, gesture, static (listener, touch) => listener(touch));
            if (gesture.RaycastRes is []) LetGoOfScene(finger);
        }
        CurDragGesture = null;
    }

    void OnSwipe(FingerGesture finger)
    {
        if (curSceneShowState) PushScene(finger);
    }

    void OnSwipeEnd(FingerGesture finger)
    {
        if (curSceneShowState) LetGoOfScene(finger);
    }

    /// <summary>The gesture of a finger that came down in this world, moved to where the finger is now.</summary>
    TazuGesture? Follow(FingerGesture finger)
    {
        if (!curSceneShowState || !GestureDict.TryGetValue(finger.FingerIndex, out var gesture) || gesture.RaycastRes == null) return null;
        gesture.ScreenPos = finger.ScreenPosition;
        return gesture;
    }

    /// <summary>Calls all listeners in the order in which they came, whatever happens to one of them.</summary>
    static void Tell<T>(T? listeners, TazuGesture gesture, Action<T, TazuGesture> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, gesture);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{listener.Target}.{listener.Method.Name}");
            }
        }
    }
}
