namespace QuorrinWorld.Engine;

/// <summary>
/// A drawing with named clips, whose layers are its bones and whose parts with several looks are its slots. Drawn as
/// one block.
/// </summary>
/// <remarks>Written as <c>armature clips=address play=idle reach=bodyRoot</c>.</remarks>
public sealed class Armature : SortingGroup, IPlaysClips
{
    string address = "", first = "", reach = "";
    ClipSet? set;
    ClipPlayer? player;

    /// <summary>What it can play.</summary>
    public ClipSet Clips
    {
        get => set ??= World.Assets.Load<ClipSet>(address) ?? ClipSet.Empty;
        init => set = value;
    }

    /// <summary>
    /// Name of a node above this one: clips move everything below that, not only what hangs here. So a face can have
    /// the clips of the whole figure.
    /// </summary>
    public string Reach { init => reach = value; }

    /// <summary>The clip played last.</summary>
    public string? LastClip => Player.LastClip;

    public bool IsPlaying => Player.IsPlaying;

    public bool IsCompleted => Player.IsCompleted;

    public float TimeScale { get; set; } = 1;

    /// <summary>Told with the clip's name when it has run its times; never for endless ones.</summary>
    public event Action<string>? Completed;

    /// <summary>Told with the clip's name when it has fully taken over.</summary>
    public event Action<string>? FadedIn;

    /// <summary>Plays a clip: 0 times is endless, -1 what the clip says itself. False when there is no such clip.</summary>
    public bool Play(string clip, int times = -1) => Player.Play(clip, 0, times, layer: 0, group: null);

    /// <summary>
    /// The same, taking over within some seconds. It replaces what plays in its layer (or, with a group, what plays in
    /// that group); higher layers win where two clips move the same thing. There a clip lets go when it has run its
    /// times; in layer 0 its last pose stays.
    /// </summary>
    public bool FadeIn(string clip, float seconds, int times = -1, int layer = 0, string? group = null) =>
        Player.Play(clip, seconds, times, layer, group);

    /// <summary>Goes on from later in the clip played last, so that several of a kind don't move in step.</summary>
    public void Skip(float seconds) => Player.Skip(seconds);

    /// <summary>Whether this clip has its place, even if it has run its times.</summary>
    public bool Plays(string clip) => Player.Plays(clip);

    /// <summary>A clip, or all that plays, stands still where it is.</summary>
    public void Stop(string? clip = null) => Player.Stop(clip);

    /// <summary>A part with several looks, such as the mouth; null when there is none of that name.</summary>
    public Slot? Slot(string name) => Bone(name) is { } node ? AnimatedNode.Of(node).Slot : null;

    /// <summary>A node that clips can move, by name, wherever it hangs. Moved by hand, clips go on from there.</summary>
    public Node? Bone(string name) => Player.Find(name);

    /// <summary>Seen in a mirror, left and right changed.</summary>
    public bool IsMirrored
    {
        get => Node.LocalScale.X < 0;
        set
        {
            if (value != IsMirrored) Node.LocalScale = Node.LocalScale with { X = -Node.LocalScale.X };
        }
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        (address, first, reach) = (settings.Text("clips"), settings.Text("play"), settings.Text("reach"));
    }

    ClipPlayer Player => player ??= MakePlayer();

    ClipPlayer IPlaysClips.Player => Player;

    // Made when it is first needed: by then everything around it has its place
    ClipPlayer MakePlayer()
    {
        var from = Node;
        while (reach != "" && from.Name != reach && from.Parent != null) from = from.Parent;
        player = new ClipPlayer(Clips, Node, from, Tell);
        if (first != "") Play(first);
        return player;
    }

    void IPlaysClips.Advance(float seconds) => Player.Advance(seconds * TimeScale);

    void Tell(ClipNews what, string name)
    {
        if (IsDestroyed) return;
        if (what == ClipNews.Completed) Completed?.Invoke(name);
        if (what == ClipNews.FadedIn) FadedIn?.Invoke(name);
    }

    protected override void OnLive()
    {
        base.OnLive();
        World.Players.Add(this);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Armature)base.CopyFor(node);
        (copy.player, copy.Completed, copy.FadedIn) = (null, null, null);
        return copy;
    }
}
