namespace QuorrinWorld.Engine;

/// <summary>
/// Plays named clips on a drawing: the drawing's layers are the bones, and its parts with several looks are the slots. The whole
/// drawing has one draw order.
/// </summary>
/// <remarks>Written as <c>armature clips=address play=idle reach=bodyRoot manner=shy</c>.</remarks>
public sealed class Armature : SortingGroup, IPlaysClips
{
    string address = "", first = "", reach = "", manner = "";
    ClipSet? set;
    ClipPlayer? player;

    /// <summary>The clips that this armature can play.</summary>
    public ClipSet Clips
    {
        get => set ??= World.Assets.Load<ClipSet>(address) ?? ClipSet.Empty;
        init => set = value;
    }

    /// <summary>
    /// Name of an ancestor whose whole subtree the clips move, instead of only this node's. So a face can play clips of the whole
    /// figure.
    /// </summary>
    public string Reach { init => reach = value; }

    /// <summary>With "shy" it plays "idle.shy" when it is asked for "idle". A clip that is playing goes on as it is.</summary>
    public string Manner
    {
        set
        {
            manner = value;
            player?.Set = Clips.InManner(value);
        }
    }

    /// <summary>The clip played last.</summary>
    public string? LastClip => Player.LastClip;

    public bool IsPlaying => Player.IsPlaying;

    public bool IsCompleted => Player.IsCompleted;

    public float TimeScale { get; set; } = 1;

    /// <summary>Raised with the clip's name after its last repetition; never for endless clips.</summary>
    public event Action<string>? Completed;

    /// <summary>Raised with the clip's name when its fade-in is complete.</summary>
    public event Action<string>? FadedIn;

    /// <summary>Plays a clip: 0 times is endless, -1 what the clip says itself. False when there is no such clip.</summary>
    public bool Play(string clip, int times = -1) => Player.Play(clip, 0, times, layer: 0, group: null);

    /// <summary>
    /// Fades a clip in. The clip replaces what plays in its layer, or in its group when one is given. Higher layers win where two clips
    /// move the same node. A finished clip fades out in a higher layer, and keeps its last pose in layer 0.
    /// </summary>
    public bool FadeIn(string clip, float seconds, int times = -1, int layer = 0, string? group = null) =>
        Player.Play(clip, seconds, times, layer, group);

    /// <summary>Lets the clip played last move only this bone and those below it. All others follow the lower layers.</summary>
    public void MaskToBone(string bone) => Player.MaskTo(bone);

    /// <summary>Skips ahead in the clip played last, so that several copies of a drawing don't move in step.</summary>
    public void Skip(float seconds) => Player.Skip(seconds);

    /// <summary>Whether this clip is current in its layer, also when it has finished.</summary>
    public bool Plays(string clip) => Player.Plays(clip);

    /// <summary>Freezes one clip, or all, in the present pose.</summary>
    public void Stop(string? clip = null) => Player.Stop(clip);

    /// <summary>A part with several looks, such as the mouth; null when there is none of that name.</summary>
    public Slot? Slot(string name) => Bone(name) is { } node ? AnimatedNode.Of(node).Slot : null;

    /// <summary>The descendant of this name. When code moves that node, clips are applied on top.</summary>
    public Node? Bone(string name) => Player.Find(name);

    /// <summary>Mirrors the drawing left to right.</summary>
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
        manner = settings.Text("manner");
    }

    ClipPlayer Player => player ??= MakePlayer();

    ClipPlayer IPlaysClips.Player => Player;

    // Created on first use, when the nodes around it exist
    ClipPlayer MakePlayer()
    {
        var from = Node;
        while (reach != "" && from.Name != reach && from.Parent != null) from = from.Parent;
        player = new ClipPlayer(manner == "" ? Clips : Clips.InManner(manner), Node, from, Tell);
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
