namespace QuorrinWorld.Engine;

/// <summary>All players of clips in a world: <see cref="Armature"/>s and <see cref="Animator"/>s.</summary>
public sealed class Players
{
    internal void Step() { }
}

/// <summary>
/// A drawing with named clips, whose layers are its bones and whose parts with several looks are its slots. Drawn as
/// one block.
/// </summary>
public sealed class Armature : SortingGroup
{
    /// <summary>Names of its clips, in the order in which they are written down.</summary>
    public IReadOnlyList<string> Clips => throw new NotImplementedException();

    /// <summary>The clip played last.</summary>
    public string? LastClip => throw new NotImplementedException();

    public bool IsPlaying => throw new NotImplementedException();
    public bool IsCompleted => throw new NotImplementedException();

    public float TimeScale { get; set; } = 1;

    /// <summary>Told with the clip's name when it has run its times; never for endless ones.</summary>
    public event Action<string>? Completed;

    /// <summary>Told with the clip's name when it has fully taken over.</summary>
    public event Action<string>? FadedIn;

    /// <summary>Plays a clip: 0 times is endless, -1 what the clip says itself. False when there is no such clip.</summary>
    public bool Play(string clip, int times = -1) => throw new NotImplementedException();

    /// <summary>
    /// The same, taking over within some seconds. It replaces what plays in its layer (or, with a group, what plays in
    /// that group); higher layers win where two clips move the same thing.
    /// </summary>
    public bool FadeIn(string clip, float seconds, int times = -1, int layer = 0, string? group = null) => throw new NotImplementedException();

    public void Stop(string? clip = null) => throw new NotImplementedException();

    /// <summary>A part with several looks, such as the mouth; null when there is none of that name.</summary>
    public Slot? Slot(string name) => throw new NotImplementedException();

    /// <summary>A node that clips move, by name, wherever it hangs.</summary>
    public Node? Bone(string name) => throw new NotImplementedException();
}

/// <summary>A part of an armature that shows one of several looks.</summary>
public sealed class Slot
{
    public Node Node => throw new NotImplementedException();

    public IReadOnlyList<string> Looks => throw new NotImplementedException();

    /// <summary>Which look is shown; -1 shows none.</summary>
    public int Index { get; set; }
}

/// <summary>
/// A drawing with states: each plays a clip, then leads to the next or waits for a trigger. Disabled means frozen.
/// </summary>
public sealed class Animator : Component
{
    public string State => throw new NotImplementedException();

    /// <summary>How far the state's clip has got: reaches 1 and stays there, or counts the rounds of a loop.</summary>
    public float NormalizedTime => throw new NotImplementedException();

    public float Speed { get; set; } = 1;

    public void SetTrigger(string name) => throw new NotImplementedException();
    public void ResetTrigger(string name) => throw new NotImplementedException();
    public void Play(string state) => throw new NotImplementedException();

    /// <summary>A clip has reached a mark that calls something by name.</summary>
    public event Action<string>? Called;
}
