using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Shakes a node with a decaying amplitude, and ends at its start position.</summary>
sealed class Shake<T> : Tween
{
    readonly T target;
    readonly Property<T> place;
    readonly Vector2 strength;
    readonly int swings;
    Vector4 home;

    public Shake(Node owner, T target, Property<T> place, Vector2 strength, float seconds, float swingsPerSecond) : base(owner, seconds)
    {
        (this.target, this.place, this.strength) = (target, place, strength);
        swings = Math.Max(2, (int)MathF.Round(seconds * swingsPerSecond));
        Ease = Ease.Linear;
    }

    private protected override void ReadStart() => home = place.Read(target);

    private protected override void Show(int round, double at)
    {
        var part = Done(at);
        var swing = Math.Clamp(part, 0, 1) * swings;
        var before = (int)swing;
        var away = Vector2.Lerp(Turn(before), Turn(before + 1), swing - before);
        place.Write(target, home + new Vector4(away, 0, 0));
    }

    private protected override void ShowStart() => place.Write(target, home);

    /// <summary>The turning point of a swing: sideways at the full rate, up and down at half the rate.</summary>
    Vector2 Turn(int swing)
    {
        if (swing == 0 || swing >= swings) return Vector2.Zero;
        var side = swing % 2 == 0 ? -1 : 1;
        var height = swing / 2 % 2 == 0 ? -1 : 1;
        return strength * new Vector2(side, height) * (1 - swing / (float)swings);
    }
}
