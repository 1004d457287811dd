using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A clock whose hands a finger can turn; one takes the other along, twelve to one. Turned forwards it runs faster from then on, and
/// turned backwards slower, until it stands. A finger on its face holds it still.
/// </summary>
[Needs("m", "h"), Needs<PolygonShape>("m"), Needs<PolygonShape>("h")]
public class SantaFactoryClock_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Degrees a second by which each step of a turn changes the speed.</summary>
    const float Haste = 0.5f;

    PointerItem[] AllPointers = [];

    /// <summary>Where the finger was in the last step.</summary>
    Vector2 start;

    bool ifTouch;

    /// <summary>The hand that takes the other along: the one under the finger, or the minute hand. Null while the face is held.</summary>
    PointerItem? CurPointer;

    /// <summary>Degrees a second of the hand that takes the other along; clockwise is negative.</summary>
    public float MoveVelocity { get; private set; } = -10;

    public override void InitBehaviour()
    {
        AllPointers = [new(Find("m"), -0.1f), new(Find("h"), -0.1f / 12)];
        FollowFinger(down: OnTouchStart, drag: OnDragging, up: OnTouchEnd);
        EachTick(GoOn);
    }

    void GoOn()
    {
        if (ifTouch) return;
        CurPointer ??= AllPointers[0];
        Turn(CurPointer, MoveVelocity * World.Current.Clock.Delta);
    }

    void Turn(PointerItem origin, float degrees)
    {
        foreach (var pointer in AllPointers) pointer.AddAngle(origin, degrees);
    }

    protected virtual void OnTouchStart(TazuGesture gesture)
    {
        (ifTouch, start) = (true, gesture.WorldPos);
        CurPointer = Array.Find(AllPointers, pointer => pointer.ColPointer == gesture.FirstCollider);
    }

    protected virtual void OnDragging(TazuGesture gesture)
    {
        if (CurPointer == null) return;
        var (axis, finger) = (CurPointer.Root.Position.AsVector2(), gesture.WorldPos);
        var delta = Angle(start - axis, finger - axis);
        start = finger;
        if (MathF.Abs(delta) < 1e-4f) return;
        MoveVelocity = delta > 0 ? Math.Min(0, MoveVelocity + Haste) : MoveVelocity - Haste;
        Turn(CurPointer, delta);
    }

    /// <summary>The degrees from one direction to another, positive when that is counter-clockwise.</summary>
    static float Angle(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)));

    protected virtual void OnTouchEnd(TazuGesture gesture) => (ifTouch, CurPointer) = (false, null);

    /// <summary>A hand, and how far it turns compared with the other one.</summary>
    public sealed class PointerItem(Node root, float rotateAngle)
    {
        public Node Root { get; } = root;

        public PolygonShape ColPointer { get; } = root.Get<PolygonShape>()!;

        public float RotateAngle { get; } = rotateAngle;

        /// <summary>Turns along with another hand; with itself, by the very same angle.</summary>
        public void AddAngle(PointerItem origin, float delta) => Root.LocalAngle += delta / origin.RotateAngle * RotateAngle;
    }
}
