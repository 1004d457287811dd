namespace QuorrinWorld.Engine;

/// <summary>
/// A smooth curve through keys. The curve is flat where its direction turns and never overshoots a key, so that a foot stays on the
/// floor between two steps.
/// </summary>
sealed class Curve
{
    readonly (float Time, float Value, float Speed)[] keys;

    /// <param name="given">Moments with their values.</param>
    /// <param name="lap">Seconds after which the curve repeats; 0 when it doesn't loop.</param>
    public Curve(IReadOnlyList<(float Time, float Value)> given, float lap)
    {
        var count = given.Count;
        (float Time, float Value) Key(int i) => lap == 0 || i >= 0 && i < count ? given[i]
            : (given[(i + count) % count].Time + (i < 0 ? -lap : lap), given[(i + count) % count].Value);

        float Speed(int i)
        {
            if (lap == 0 && (i == 0 || i == count - 1)) return 0;
            var (before, here, after) = (Key(i - 1), Key(i), Key(i + 1));
            var arriving = (here.Value - before.Value) / (here.Time - before.Time);
            var leaving = (after.Value - here.Value) / (after.Time - here.Time);
            return arriving * leaving > 0 ? 2 * arriving * leaving / (arriving + leaving) : 0;
        }

        var own = Enumerable.Range(0, count).Select(i => (given[i].Time, given[i].Value, Speed(i)));
        keys = lap == 0
            ? [.. own]
            : [(Key(-1).Time, Key(-1).Value, Speed(count - 1)), .. own, (Key(count).Time, Key(count).Value, Speed(0))];
    }

    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
            if (time <= keys[i].Time) return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between((float Time, float Value, float Speed) a, (float Time, float Value, float Speed) b, float time)
    {
        var span = b.Time - a.Time;
        var part = (time - a.Time) / span;
        var left = 1 - part;
        return a.Value + (b.Value - a.Value) * part * part * (3 - 2 * part) + span * part * left * (a.Speed * left - b.Speed * part);
    }
}

/// <summary>A stepped channel: each key's word holds until the next key.</summary>
sealed class WordCurve(IReadOnlyList<(float Time, string Word)> given, bool isLoop)
{
    /// <summary>The word that ends the clip's control of the node.</summary>
    public const string Rest = "rest";

    readonly (float Time, string Word)[] keys = [.. given];

    /// <summary>The word at a moment; null where the clip doesn't control the node.</summary>
    public string? At(float time)
    {
        var word = isLoop ? keys[^1].Word : null;
        foreach (var key in keys)
            if (key.Time <= time) word = key.Word;
        return word == Rest ? null : word;
    }

    /// <summary>Reports the words whose keys were passed since an earlier time, also across loops.</summary>
    public void Passed(double since, double now, double round, int rounds, Action<string> tell)
    {
        foreach (var (time, word) in keys)
            if (Rounds(now, time) > Rounds(since, time)) tell(word);

        double Rounds(double by, float time) => Math.Min(rounds, Math.Floor((by - time) / round) + 1);
    }
}
