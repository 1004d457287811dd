namespace QuorrinWorld.Engine;

/// <summary>
/// Plays and blends clips on a subtree. A new clip cross-fades with the one before it in its layer; higher layers override lower ones
/// where they animate the same property.
/// </summary>
sealed class ClipPlayer
{
    /// <summary>Seconds in which a finished clip of a higher layer fades out.</summary>
    const float LetGoIn = 0.1f;

    const double Rounding = 1e-6;

    static readonly Clip Nothing = new("", 1, IsLoop: true);

    sealed class Playing
    {
        public Clip Clip = Nothing;
        public int Times, Layer;
        public string? Group;

        /// <summary>The only nodes that the clip moves; null for all.</summary>
        public HashSet<AnimatedNode>? Mask;

        public long Born;
        public bool IsStopped, IsReplaced, HasFadedIn, IsCompleted;

        /// <summary>Seconds since the clip began, plus an epsilon so that a key on a tick is never missed.</summary>
        public double Time;

        float fade;

        public void Begin(Clip clip, int times, float fadeSeconds, int layer, string? group, long born)
        {
            (Clip, Times, fade, Layer, Group, Born, Time, Mask) = (clip, times, fadeSeconds, layer, group, born, Rounding, null);
            IsStopped = IsReplaced = HasFadedIn = IsCompleted = false;
        }

        public float Weight => Time >= fade ? 1 : (float)((Time - Rounding) / fade);

        /// <summary>The moment of the clip that is shown.</summary>
        public float Moment => (float)(IsCompleted ? Clip.Seconds : Time % Clip.Seconds);

        public bool IsInPlaceOf(Playing other) => other.Layer == Layer && other.Group == Group;

        public bool Moves(AnimatedNode? node) => node != null && Mask?.Contains(node) != false;
    }

    readonly Clock clock = World.Current.Clock;
    readonly Players players = World.Current.Players;
    readonly Node from;
    readonly ClipProperty[] properties;
    readonly AnimatedNode?[] animated;    // one for each property; a node that is lacking is left out
    readonly float[] values, below;
    readonly string?[] words;
    readonly bool[] wasMoved;
    readonly List<Playing> playing = [];       // sorted by layer, then by age
    readonly Stack<Playing> spare = [];        // so that a creature that changes its clip by itself allocates nothing
    readonly HashSet<string> missed = [];
    readonly Action<string> callOut;
    Playing? last;

    /// <param name="set">The clips that can be played.</param>
    /// <param name="own">The node that a clip calls "/".</param>
    /// <param name="from">The node from which the clips' names are looked up.</param>
    /// <param name="tell">Receives the clips' events, after all nodes have moved.</param>
    public ClipPlayer(ClipSet set, Node own, Node from, Action<ClipNews, string> tell)
    {
        (Set, this.from, Tell) = (set, from, tell);
        properties = [.. set.Properties];
        animated = Array.ConvertAll(properties, property => NodeOf(property) is { } node ? AnimatedNode.Of(node) : null);
        values = new float[animated.Length];
        below = new float[animated.Length];
        words = new string?[animated.Length];
        wasMoved = new bool[animated.Length];

        Node? NodeOf(ClipProperty property) => property.Node == "/" ? own : Find(property.Node);
        callOut = word => players.Report(this, ClipNews.Call, word);
    }

    /// <summary>Where the next clip is looked up. Another set must have the same properties as the first.</summary>
    public ClipSet Set { get; set; }

    public Action<ClipNews, string> Tell { get; }

    public string? LastClip { get; private set; }

    public bool IsPlaying => last is { IsStopped: false, IsCompleted: false };

    /// <summary>True when the clip played last has finished. A missing clip counts as finished.</summary>
    public bool IsCompleted => last is { IsCompleted: true } || last == null && LastClip != null;

    /// <summary>The state to go on to from here.</summary>
    public string? NextClip => last?.Clip.Next;

    /// <summary>Repetitions of the clip played last so far; stays at 1 once the clip has finished.</summary>
    public float Rounds => last == null || IsCompleted ? 1 : (float)(last.Time / last.Clip.Seconds);

    /// <summary>The first node of a name, from the top down in the order of the drawing.</summary>
    public Node? Find(string name) => Find(from, name);

    static Node? Find(Node node, string name)
    {
        if (node.Name == name) return node;
        foreach (var child in node.Children)
            if (Find(child, name) is { } found) return found;
        return null;
    }

    public bool Plays(string clip) => playing.Exists(each => each.Clip.Name == clip && !each.IsReplaced);

    public bool Play(string name, float fade, int times, int layer, string? group)
    {
        (LastClip, last) = (name, null);
        if (Set.Find(name) is not { } clip)
        {
            if (missed.Add(name)) Log.Error($"{from} has no clip {name}");
            if (times > 0) players.Report(this, ClipNews.Completed, name);    // or listeners would wait for ever
            return false;
        }
        if (times < 0) times = clip.IsLoop ? 0 : 1;
        last = Start(clip, fade, times == 0 ? int.MaxValue : times, layer, group);
        return true;
    }

    Playing Start(Clip clip, float fade, int times, int layer, string? group)
    {
        var started = spare.TryPop(out var used) ? used : new Playing();
        started.Begin(clip, times, fade, layer, group, clock.Tick);
        for (var i = playing.Count - 1; i >= 0; i--)
            if (playing[i].IsInPlaceOf(started) && playing[i].Weight == 0) Drop(i);

        var place = playing.Count - 1;
        while (place >= 0 && !playing[place].IsInPlaceOf(started)) place--;
        if (place >= 0) playing[place].IsReplaced = true;
        else
            for (place = playing.Count - 1; place >= 0 && playing[place].Layer > layer;) place--;
        playing.Insert(place + 1, started);
        return started;
    }

    void Drop(int index)
    {
        if (playing[index] != last) spare.Push(playing[index]);
        playing.RemoveAt(index);
    }

    /// <summary>Lets the clip played last move only the node of this name and what is below it.</summary>
    public void MaskTo(string name) => last?.Mask = [.. Find(name)?.Subtree().Select(AnimatedNode.Of) ?? []];

    /// <summary>Skips ahead in the clip played last. Calls in the skipped part are not raised.</summary>
    public void Skip(float seconds)
    {
        if (last != null) last.Time += seconds;
    }

    /// <summary>Freezes one clip, or all, in the present pose.</summary>
    public void Stop(string? clip)
    {
        foreach (var each in playing)
            if (clip == null || each.Clip.Name == clip) each.IsStopped = true;
    }

    public void Advance(float seconds)
    {
        for (var i = 0; i < playing.Count; i++)
        {
            var each = playing[i];
            if (each.IsStopped) continue;
            var before = each.Born == clock.Tick ? -Rounding : each.Time;
            if (each.Born != clock.Tick) each.Time += seconds;
            if (!each.IsReplaced && !(each is { HasFadedIn: true, IsCompleted: true })) Report(each, before);
        }
        for (var i = playing.Count - 1; i >= 0; i--)
            if (playing[i].HasFadedIn) i = Settle(i);
    }

    void Report(Playing each, double since)
    {
        if (!each.IsCompleted)
            foreach (var call in each.Clip.Calls) call.Passed(since, each.Time, each.Clip.Seconds, each.Times, callOut);
        if (!each.HasFadedIn && each.Weight == 1)
        {
            each.HasFadedIn = true;
            if (each.Clip != Nothing) players.Report(this, ClipNews.FadedIn, each.Clip.Name);
        }
        if (each.IsCompleted || each.Time < each.Times * each.Clip.Seconds) return;
        each.IsCompleted = true;
        players.Report(this, ClipNews.Completed, each.Clip.Name);
        if (each.Layer > 0) Start(Nothing, LetGoIn, int.MaxValue, each.Layer, each.Group);
    }

    /// <summary>Drops the clips that a fully faded-in clip has replaced.</summary>
    int Settle(int winner)
    {
        var first = winner;
        while (first > 0 && playing[first - 1].IsInPlaceOf(playing[winner])) first--;
        for (var i = playing[winner].Clip == Nothing ? winner : winner - 1; i >= first; i--) Drop(i);
        return first;
    }

    /// <summary>Adds the clips' present values to the animated nodes.</summary>
    public void Pose()
    {
        for (var i = 0; i < properties.Length; i++) (values[i], words[i]) = (properties[i].Rest, null);
        for (var first = 0; first < playing.Count;) first = PoseLayer(first);
        for (var i = 0; i < properties.Length; i++)
        {
            var isMoved = words[i] != null || values[i] != properties[i].Rest;
            if (isMoved || wasMoved[i])    // a property that has come to rest is reset once
            {
                if (properties[i].Channel < Channel.Look) animated[i]?.Add(properties[i].Channel, values[i]);
                else animated[i]?.Add(properties[i].Channel, words[i]);
            }
            wasMoved[i] = isMoved;
        }
    }

    public void Apply()
    {
        foreach (var moved in animated) moved?.Apply();
    }

    /// <summary>Blends the clips of one layer over the layers below, and returns the index of the next layer's first clip.</summary>
    int PoseLayer(int first)
    {
        var end = first + 1;
        while (end < playing.Count && playing[end].IsInPlaceOf(playing[first])) end++;
        values.CopyTo(below, 0);
        var left = 1f;
        var isSeen = false;
        for (var i = end - 1; i >= first; i--)
        {
            var (clip, moment, share) = (playing[i].Clip, playing[i].Moment, left * playing[i].Weight);
            left -= share;
            foreach (var (property, curve) in clip.Curves)
                if (playing[i].Moves(animated[property])) values[property] += share * (curve.At(moment) - below[property]);
            if (isSeen || playing[i].Weight < 0.5f && i > first) continue;
            isSeen = true;    // stepped values can't be blended: they switch halfway through the fade
            foreach (var (property, steps) in clip.Steps)
                if (playing[i].Moves(animated[property])) words[property] = steps.At(moment) ?? words[property];
        }
        return end;
    }
}
