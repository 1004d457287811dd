using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Getter and setter of a tweened property of up to four numbers, such as a position or a colour.</summary>
sealed record Property<T>(Func<T, Vector4> Read, Action<T, Vector4> Write);

/// <summary>How the target value of a tween is interpreted.</summary>
enum Aim
{
    To,
    By,

    /// <summary>To this angle, whichever way round is shorter.</summary>
    TurnTo,
}

/// <summary>Tweens a property from its present value to a target.</summary>
sealed class Change<T>(Node? owner, T target, Property<T> property, Vector4 goal, float seconds, Aim aim = Aim.To) : Tween(owner, seconds)
{
    Vector4 from, to;
    Vector4? way;

    private protected override void ReadStart()
    {
        from = property.Read(target);
        if (aim == Aim.TurnTo) from.X = goal.X - MathF.IEEERemainder(goal.X - from.X, 360);
        to = way is { } again ? from + again : aim == Aim.By ? from + goal : goal;
        way = to - from;
    }

    private protected override void Show(int round, double at)
    {
        var part = Done(at);
        property.Write(target, Vector4.Lerp(from, to, Loop == Loop.Incremental ? part + round : part));
    }

    private protected override void ShowStart() => property.Write(target, from);
}

/// <summary>The target of a tween on a plain number.</summary>
sealed class Number(float value, Action<float> apply)
{
    public static readonly Property<Number> Property = new(number => new(number.value), (number, to) => number.Set(to.X));

    float value = value;

    void Set(float to)
    {
        value = to;
        apply(to);
    }
}
