namespace QuorrinWorld.Engine;

/// <summary>What of a node a clip can change. All but <see cref="Call"/> is said relative to how the node stands by itself.</summary>
enum Channel
{
    X,
    Y,
    Turn,
    Scale,
    Wide,
    Tall,
    Alpha,

    // Those below hold from their moment to the next; above them, values run in a curve
    Look,
    Show,
    Front,
    Call,
}

/// <summary>One thing that clips change: a channel of the node of a name.</summary>
readonly record struct Lever(string Node, Channel Channel)
{
    /// <summary>Its value when no clip holds it.</summary>
    public float Rest => Channel is >= Channel.Scale and <= Channel.Alpha ? 1 : 0;
}

/// <summary>A named movement: keyed poses of some nodes, once through or round and round.</summary>
public sealed record Clip(string Name, double Seconds, bool IsLoop)
{
    /// <summary>The state that an <see cref="Animator"/> goes on to when it has played this one.</summary>
    public string? Next { get; init; }

    /// <summary>Values that run, each for a lever of the set.</summary>
    internal (int Lever, Curve Curve)[] Curves { get; init; } = [];

    /// <summary>Words that hold for a while, each for a lever of the set.</summary>
    internal (int Lever, Signs Signs)[] Signs { get; init; } = [];

    /// <summary>Words that are called out at their moment.</summary>
    internal Signs[] Calls { get; init; } = [];
}

/// <summary>The clips of a drawing, or of all drawings whose nodes have the same names.</summary>
public sealed class ClipSet
{
    public static readonly ClipSet Empty = new([], []);

    readonly OrderedDictionary<string, Clip> clips;

    internal ClipSet(OrderedDictionary<string, Clip> clips, IReadOnlyList<Lever> levers) => (this.clips, Levers) = (clips, levers);

    /// <summary>In the order in which they are written down.</summary>
    public IReadOnlyList<string> Names => clips.Keys;

    /// <summary>Everything that any of the clips changes.</summary>
    internal IReadOnlyList<Lever> Levers { get; }

    /// <summary>Reads the text of a file; what is wrong in it is told with its line and left out.</summary>
    public static ClipSet Parse(string text, Action<int, string> complain) => new ClipReader(complain).Read(text);

    public Clip? Find(string name) => clips.GetValueOrDefault(name);
}
