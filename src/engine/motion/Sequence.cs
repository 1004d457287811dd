namespace QuorrinWorld.Engine;

/// <summary>
/// Tweens one after the other or side by side, with callbacks between them. A member reads its start value when its turn comes. In a
/// round that runs backwards the members do too, but without their callbacks.
/// </summary>
/// <param name="owner">The node whose destruction kills the sequence; by default the first member's.</param>
public sealed class Sequence : Tween
{
    readonly List<(double At, Tween Tween)> members = [];    // sorted by start time, stable
    double lastAppended;
    double now = Before;
    int round;

    public Sequence(Node? owner = null) : base(owner, duration: 0) => Ease = Ease.Linear;

    /// <summary>Adds a tween after all members so far.</summary>
    public Sequence Append(Tween tween)
    {
        lastAppended = Seconds;
        return Put(Seconds, tween);
    }

    /// <summary>Adds a tween that starts together with the one appended last.</summary>
    public Sequence Join(Tween tween) => Put(lastAppended, tween);

    /// <summary>Adds a tween at a time in seconds from the beginning.</summary>
    public Sequence Insert(float at, Tween tween) => Put(at, tween);

    public Sequence AppendInterval(float seconds) => Append(new Interval(seconds));

    public Sequence AppendCallback(Action call) => Append(new Interval(0).OnComplete(call));

    public Sequence InsertCallback(float at, Action call) => Insert(at, new Interval(0).OnComplete(call));

    Sequence Put(double at, Tween tween)
    {
        if (tween.IsEndless) throw new ArgumentException("nothing can come after an endless tween: make the sequence endless instead");
        if (tween.Sequence != null) throw new ArgumentException("this tween has its place in a sequence already");
        tween.Sequence = this;
        Owner ??= tween.Owner;
        members.Insert(members.FindLastIndex(member => member.At <= at) + 1, (at, tween));
        Seconds = Math.Max(Seconds, at + tween.Length);
        return this;
    }

    private protected override void Show(int toRound, double at)
    {
        var visit = Visit;
        while (round != toRound)
        {
            var isForward = round < toRound;
            RunTo(isForward == RunsBack(round) ? 0 : Seconds, visit);
            if (IsCut(visit)) return;
            round += isForward ? 1 : -1;
            if (Loop == Loop.Restart && isForward) ShowMembersStart();
            if (Loop == Loop.Restart && !isForward) RunTo(Seconds, visit);
            if (Loop == Loop.Incremental) MembersGoOnFromHere();
        }
        RunTo(Ease == Ease.Linear ? at : Seconds * Math.Clamp(Done(at), 0, 1), visit);
    }

    void RunTo(double to, int visit)
    {
        while (now < to && !IsCut(visit))
        {
            now = NextMoment(to);
            for (var i = 0; i < members.Count && members[i].At <= now && !IsCut(visit); i++)
                members[i].Tween.GoTo(now - members[i].At);
        }
        if (to < now) RunBack(to, visit);
    }

    /// <summary>The next time at which a member begins or ends, so that callbacks within one tick keep their order.</summary>
    double NextMoment(double to)
    {
        foreach (var (at, tween) in members)
        {
            if (at > now) return Math.Min(to, at);
            if (at + tween.Length is var end && end > now) to = Math.Min(to, end);
        }
        return to;
    }

    void RunBack(double to, int visit)
    {
        now = to;
        for (var i = members.Count - 1; i >= 0 && !IsCut(visit); i--)
        {
            var (at, tween) = members[i];
            if (to - at > tween.LeadTime) tween.GoTo(to - at);
            else tween.Reset();
        }
    }

    private protected override void ShowStart()
    {
        round = 0;
        ShowMembersStart();
    }

    void ShowMembersStart()
    {
        now = Before;
        for (var i = members.Count - 1; i >= 0; i--) members[i].Tween.Reset();
    }

    internal override void GoOnFromHere()
    {
        base.GoOnFromHere();
        round = 0;
        MembersGoOnFromHere();
    }

    void MembersGoOnFromHere()
    {
        now = Before;
        foreach (var (_, tween) in members) tween.GoOnFromHere();
    }

    /// <summary>A member that only takes time.</summary>
    sealed class Interval(double seconds) : Tween(owner: null, seconds)
    {
        private protected override void Show(int round, double at) { }
        private protected override void ShowStart() { }
    }
}
