namespace QuorrinWorld.Engine;

/// <summary>The node properties that a clip can animate. All but <see cref="Call"/> are relative to the node's own pose.</summary>
enum Channel
{
    X,
    Y,
    Turn,
    Scale,
    Wide,
    Tall,
    Alpha,

    // The channels below step from key to key; those above are interpolated
    Look,
    Show,
    Front,
    Call,
}

/// <summary>One animated property: a channel of the node with this name.</summary>
readonly record struct ClipProperty(string Node, Channel Channel)
{
    /// <summary>The value when no clip animates this property.</summary>
    public float Rest => Channel is >= Channel.Scale and <= Channel.Alpha ? 1 : 0;
}

/// <summary>A named animation: keyed poses of some nodes, played once or looped.</summary>
public sealed record Clip(string Name, double Seconds, bool IsLoop)
{
    /// <summary>The state that an <see cref="Animator"/> goes on to when it has played this one.</summary>
    public string? Next { get; init; }

    /// <summary>Interpolated values, each for one property of the set.</summary>
    internal (int Property, Curve Curve)[] Curves { get; init; } = [];

    /// <summary>Stepped values, each for one property of the set.</summary>
    internal (int Property, WordCurve Curve)[] Steps { get; init; } = [];

    /// <summary>Words that are raised as events at their moment.</summary>
    internal WordCurve[] Calls { get; init; } = [];
}

/// <summary>The clips of a drawing, or of all drawings whose nodes have the same names.</summary>
public sealed class ClipSet
{
    public static readonly ClipSet Empty = new([], []);

    readonly OrderedDictionary<string, Clip> clips;

    internal ClipSet(OrderedDictionary<string, Clip> clips, IReadOnlyList<ClipProperty> properties) =>
        (this.clips, Properties) = (clips, properties);

    /// <summary>In the order in which they are written down.</summary>
    public IReadOnlyList<string> Names => clips.Keys;

    /// <summary>All properties that any of the clips animates.</summary>
    internal IReadOnlyList<ClipProperty> Properties { get; }

    /// <summary>Parses a clips file. Each faulty line is reported with its number and skipped.</summary>
    public static ClipSet Parse(string text, Action<int, string> complain) => new ClipReader(complain).Read(text);

    /// <summary>The same set, in which a clip "walk.proud" takes the place and the name of "walk" when the manner is "proud".</summary>
    public ClipSet InManner(string manner)
    {
        var own = new OrderedDictionary<string, Clip>(clips);
        foreach (var name in Names)
            if (Find($"{name}.{manner}") is { } clip) own[name] = clip with { Name = name };
        return new ClipSet(own, Properties);
    }

    public Clip? Find(string name) => clips.GetValueOrDefault(name);
}
