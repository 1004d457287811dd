using System.Numerics;

namespace QuorrinWorld.Engine;

public enum Ease
{
    Linear,
    InQuad,
    OutQuad,
    InQuint,
    OutCubic,
    InOutCubic,
    OutQuart,
    OutBack,
    OutElastic,
    OutBounce,
}

/// <summary>What happens at the end of a round when there are more to come.</summary>
public enum Loop
{
    Restart,
    Yoyo,
    Incremental,
}

/// <summary>
/// A change over time: of a place, an angle, a colour, a number. It starts by itself in the next tick, belongs to a
/// node and ends with it. All settings answer the tween itself, so that they can be said in one breath.
/// </summary>
public abstract class Tween : IWait
{
    /// <summary>Finished, or killed.</summary>
    public bool IsOver { get; }

    public bool IsPlaying => throw new NotImplementedException();

    /// <summary>Seconds of one round.</summary>
    public float Duration => throw new NotImplementedException();

    /// <summary>Own speed: 2 is twice as fast, 0 freezes.</summary>
    public float TimeScale { get; set; } = 1;

    public Tween SetEase(Ease ease) => throw new NotImplementedException();
    public Tween Loops(int rounds, Loop loop = Loop.Restart) => throw new NotImplementedException();
    public Tween Endless(Loop loop = Loop.Restart) => throw new NotImplementedException();

    /// <summary>There and back once.</summary>
    public Tween Yoyo() => Loops(2, Loop.Yoyo);
    public Tween Delay(float seconds) => throw new NotImplementedException();

    /// <summary>The time it runs on: game time unless this says real time.</summary>
    public Tween InRealTime() => throw new NotImplementedException();

    public Tween OnStart(Action call) => throw new NotImplementedException();
    public Tween OnUpdate(Action call) => throw new NotImplementedException();
    public Tween OnComplete(Action call) => throw new NotImplementedException();

    /// <summary>Ends it where it is, without a callback; or, with completion, at its end values, after all callbacks, before this returns.</summary>
    public void Kill(bool complete = false) => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();

    /// <summary>Back to its beginning, at rest there.</summary>
    public void Rewind() => throw new NotImplementedException();

    /// <summary>A number that runs from one value to another; <paramref name="apply"/> is told each step.</summary>
    public static Tween Value(Node? owner, float from, float to, float seconds, Action<float> apply) => throw new NotImplementedException();
    public static Tween Value(Node? owner, int from, int to, float seconds, Action<int> apply) => throw new NotImplementedException();
}

/// <summary>Tweens one after the other or side by side. A member reads its start value when its turn comes.</summary>
public sealed class Sequence(Node? owner = null) : Tween
{
    public Node? Owner { get; } = owner;

    public Sequence Append(Tween tween) => throw new NotImplementedException();

    /// <summary>Together with the one appended last.</summary>
    public Sequence Join(Tween tween) => throw new NotImplementedException();
    public Sequence Insert(float at, Tween tween) => throw new NotImplementedException();
    public Sequence AppendInterval(float seconds) => throw new NotImplementedException();
    public Sequence AppendCallback(Action call) => throw new NotImplementedException();
    public Sequence InsertCallback(float at, Action call) => throw new NotImplementedException();
}

/// <summary>All running tweens of a world.</summary>
public sealed class Tweens
{
    internal void Step() { }
}

/// <summary>How a way through points runs between them.</summary>
public enum PathKind
{
    Straight,
    CatmullRom,
}

/// <summary>What can be said of a node: move there, turn, grow.</summary>
public static class NodeMoves
{
    public static Tween Move(this Node node, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveX(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveY(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveLocal(this Node node, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveLocalX(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveLocalY(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAnchored(this Node node, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAnchoredX(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAnchoredY(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween SizeTo(this Node node, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAlong(this Node node, Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) => throw new NotImplementedException();
    public static Tween MoveLocalAlong(this Node node, Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) => throw new NotImplementedException();
    public static Tween ScaleTo(this Node node, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween ScaleTo(this Node node, float to, float seconds) => throw new NotImplementedException();

    /// <summary>The shortest way to an angle in the world.</summary>
    public static Tween TurnTo(this Node node, float angle, float seconds) => throw new NotImplementedException();

    /// <summary>The shortest way to an angle at the parent.</summary>
    public static Tween TurnLocalTo(this Node node, float angle, float seconds) => throw new NotImplementedException();

    /// <summary>By so many degrees, which may be more than a full turn.</summary>
    public static Tween TurnBy(this Node node, float degrees, float seconds) => throw new NotImplementedException();
    public static Tween Shake(this Node node, float seconds, Vector2 strength, int swings = 10) => throw new NotImplementedException();

    public static Tween FadeTo(this Sprite sprite, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween ColorTo(this Sprite sprite, Color to, float seconds) => throw new NotImplementedException();
}
