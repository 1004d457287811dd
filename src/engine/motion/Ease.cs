namespace QuorrinWorld.Engine;

/// <summary>The speed curve of a tween.</summary>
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

public static class Easing
{
    /// <summary>The progress at a fraction of the duration: 0 at 0 and 1 at 1. Some eases overshoot in between.</summary>
    public static float At(this Ease ease, float part) => ease switch
    {
        Ease.Linear => part,
        Ease.InQuad => part * part,
        Ease.OutQuad => 1 - MathF.Pow(1 - part, 2),
        Ease.InQuint => MathF.Pow(part, 5),
        Ease.OutCubic => 1 - MathF.Pow(1 - part, 3),
        Ease.InOutCubic => part < 0.5f ? 4 * MathF.Pow(part, 3) : 1 - 4 * MathF.Pow(1 - part, 3),
        Ease.OutQuart => 1 - MathF.Pow(1 - part, 4),
        Ease.OutBack => Back(part),
        Ease.OutElastic => Elastic(part),
        Ease.OutBounce => Bounce(part),
        _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, null),
    };

    static float Back(float part)
    {
        const float Pull = 1.70158f;    // goes a tenth too far
        var left = part - 1;
        return 1 + (Pull + 1) * left * left * left + Pull * left * left;
    }

    static float Elastic(float part)
    {
        const float Swing = 0.3f;
        return part is 0 or 1 ? part : 1 + MathF.Pow(2, -10 * part) * MathF.Sin((part - Swing / 4) * MathF.Tau / Swing);
    }

    /// <summary>A ball that falls, and jumps three times, each time half as long as before.</summary>
    static float Bounce(float part)
    {
        const float Fall = 1 / 2.75f;    // the share of the time until it first touches the ground
        var (middle, half) = (part / Fall) switch
        {
            < 1 => (0f, 1f),
            < 2 => (1.5f, 0.5f),
            < 2.5f => (2.25f, 0.25f),
            _ => (2.625f, 0.125f),
        };
        var away = part / Fall - middle;
        return away * away + 1 - half * half;
    }
}
