using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Turns fingers (one of them is the mouse) into touches, drags and swipes. Drags are told when something lay under the
/// finger at touch start, swipes when nothing did; both take one step in every tick, also while the finger rests.
/// A touch that the interface takes never arrives here.
/// </summary>
public sealed class Fingers
{
    /// <summary>The mouse's number. Touches have higher ones.</summary>
    public const int Mouse = 0;

    /// <summary>
    /// How far a finger goes, in logical pixels, before it drags: nearly 2 mm on a tablet, because a small child's
    /// finger rolls while it taps.
    /// </summary>
    public const float DragThreshold = 16;

    /// <summary>How many shapes under a finger are looked at.</summary>
    public const int MostHits = 15;

    readonly List<FingerGesture> down = [];
    readonly RayHit[] rayBuffer = new RayHit[MostHits];
    readonly List<Input> coming = [];

    /// <summary>The camera whose ray finds the shapes under a finger.</summary>
    public Camera? PickingCamera { get; set; }

    /// <summary>While false, the events are also raised for touches that the interface takes.</summary>
    public bool InterfaceShields { get; set; } = true;

    public event Action<FingerGesture>? TouchStart, TouchUp, DragStart, Drag, DragEnd, SwipeStart, Swipe, SwipeEnd;

    /// <summary>Queues a press. This, <see cref="Move"/> and <see cref="Release"/> take effect in the next tick.</summary>
    public void Press(int finger, Vector2 screenPosition) => coming.Add(new Input(finger, InputKind.Press, screenPosition));

    public void Move(int finger, Vector2 screenPosition) => Follow(new Input(finger, InputKind.Move, screenPosition));

    public void Release(int finger, Vector2 screenPosition) => Follow(new Input(finger, InputKind.Release, screenPosition));

    /// <summary>Releases every finger where it is, before returning: first all drags end, then all touches.</summary>
    public void ReleaseAll()
    {
        Deliver();
        foreach (var gesture in down.ToArray())
        {
            gesture.Delta = gesture.Speed = Vector2.Zero;
            EndWay(gesture);
        }
        while (down.Count > 0) Lift(down[0]);
    }

    /// <summary>Delivers this tick's input, then the steps of the drags and swipes whose fingers rest.</summary>
    internal void Step()
    {
        Deliver();
        for (var i = 0; i < down.Count; i++)    // by index: a listener may release all fingers
        {
            var gesture = down[i];
            if (gesture.IsUnderWay && gesture.SteppedAt != Now) Go(gesture, gesture.TruePosition);
        }
    }

    static long Now => World.Current.Clock.Tick;

    void Deliver()
    {
        while (coming.Count > 0)
        {
            // Dequeued first: a listener may release all fingers, which delivers the rest
            var (finger, kind, position) = coming[0];
            coming.RemoveAt(0);
            var gesture = FindDown(finger);
            if (kind == InputKind.Press)
            {
                if (gesture != null) LetGo(gesture);    // the release of the last touch never arrived
                Touch(finger, position);
            }
            else if (gesture != null)
            {
                Go(gesture, position);
                if (kind != InputKind.Release) continue;
                gesture.IsLifted = true;
                LetGo(gesture);
            }
        }
    }

    /// <summary>Queues an input in place of the finger's last queued move, so that a tick has one move for each finger.</summary>
    void Follow(Input input)
    {
        var last = coming.Count - 1;
        while (last >= 0 && coming[last].Finger != input.Finger) last--;
        if (last >= 0 && coming[last].Kind == InputKind.Move) coming.RemoveAt(last);
        coming.Add(input);
    }

    FingerGesture? FindDown(int finger)
    {
        foreach (var gesture in down)
            if (gesture.FingerIndex == finger) return gesture;
        return null;
    }

    void Touch(int finger, Vector2 position)
    {
        var isTaken = World.Current.Pointers.Press(finger, position);
        var gesture = new FingerGesture
        {
            FingerIndex = finger,
            ScreenPosition = position,
            TruePosition = position,
            MovedAt = Now,
            Hits = HitsAt(position),
            IsTakenByInterface = isTaken,
            IsHiddenFromScene = isTaken && InterfaceShields,
        };
        down.Add(gesture);
        Tell(TouchStart, gesture);
    }

    RayHit[] HitsAt(Vector2 position) =>
        PickingCamera is { IsLive: true } camera ? rayBuffer[..World.Current.TouchShapes.Ray(camera, position, rayBuffer)] : [];

    void Go(FingerGesture gesture, Vector2 position)
    {
        var hasMoved = position != gesture.TruePosition;
        gesture.Speed = (position - gesture.TruePosition) / Math.Max(1, Now - gesture.MovedAt);
        gesture.TruePosition = position;
        if (hasMoved) gesture.MovedAt = Now;
        if (hasMoved && gesture.IsTakenByInterface) World.Current.Pointers.Move(gesture.FingerIndex, position);

        var way = position - gesture.ScreenPosition;
        if (!gesture.IsUnderWay && way.Length() < DragThreshold) return;
        gesture.Delta = way;
        gesture.SteppedAt = Now;
        gesture.ScreenPosition = position;
        if (!gesture.IsUnderWay)
        {
            gesture.IsUnderWay = true;
            Tell(gesture.Picked != null ? DragStart : SwipeStart, gesture);
        }
        Tell(gesture.Picked != null ? Drag : Swipe, gesture);
    }

    void LetGo(FingerGesture gesture)
    {
        EndWay(gesture);
        Lift(gesture);
    }

    void EndWay(FingerGesture gesture)
    {
        if (!gesture.IsUnderWay) return;
        gesture.IsUnderWay = false;
        Tell(gesture.Picked != null ? DragEnd : SwipeEnd, gesture);
    }

    void Lift(FingerGesture gesture)
    {
        down.Remove(gesture);
        if (gesture.IsTakenByInterface) World.Current.Pointers.Release(gesture.FingerIndex, gesture.TruePosition);
        Tell(TouchUp, gesture);
    }

    static void Tell(Action<FingerGesture>? listeners, FingerGesture gesture)
    {
        if (gesture.IsHiddenFromScene) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(gesture);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{listener.Target?.GetType().Name}.{listener.Method.Name}");
            }
        }
    }

    enum InputKind { Press, Move, Release }

    readonly record struct Input(int Finger, InputKind Kind, Vector2 Position);
}
