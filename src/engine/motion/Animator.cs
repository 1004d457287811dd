namespace QuorrinWorld.Engine;

/// <summary>
/// A state machine over clips. Each state plays the clip of its name, then goes on to the next state or waits for a trigger, which is
/// the name of the state to go to. A disabled animator is frozen.
/// </summary>
/// <remarks>Written as <c>animator clips=address play=shut</c>; without a play it begins with the first clip.</remarks>
public sealed class Animator : Component, IPlaysClips, IConfigurable
{
    string address = "", first = "";
    ClipSet? set;
    ClipPlayer? player;
    List<string> triggers = [];

    /// <summary>The clips that this animator can play.</summary>
    public ClipSet Clips
    {
        get => set ??= World.Assets.Load<ClipSet>(address) ?? ClipSet.Empty;
        init => set = value;
    }

    public string State => Player.LastClip ?? "";

    /// <summary>
    /// How far the state's clip has got: reaches 1 and stays there, or counts the rounds of a loop. A state without a
    /// clip is at its end at once.
    /// </summary>
    public float NormalizedTime => Player.Rounds;

    public float Speed { get; set; } = 1;

    /// <summary>Raised with the word of a clip's "call" key when its moment is reached.</summary>
    public event Action<string>? Called;

    /// <summary>Queues a change of state. A live animator follows one trigger in each tick.</summary>
    public void SetTrigger(string name)
    {
        if (!triggers.Contains(name)) triggers.Add(name);
    }

    /// <summary>Removes a trigger that is still queued.</summary>
    public void ResetTrigger(string name) => triggers.Remove(name);

    /// <summary>
    /// Queues a change of state like <see cref="SetTrigger"/>, for a routine that waits by yielding the result: until that state has
    /// been played to its end, or as much of it as is asked for.
    /// </summary>
    /// <param name="state">The state to go to.</param>
    /// <param name="until">The state to wait for in its place, to which it must lead by itself.</param>
    /// <param name="part">How much of the awaited state must have been played; 0 waits only for its beginning.</param>
    public IWait GoTo(string state, string? until = null, float part = 1)
    {
        SetTrigger(state);
        var awaited = until ?? state;
        return Wait.Until(() => !triggers.Contains(state) && State == awaited && NormalizedTime >= part);
    }

    /// <summary>Goes to a state at once.</summary>
    public void Play(string state) => Player.Play(state, 0, -1, layer: 0, group: null);

    /// <summary>Shows the first pose of the present state at once, also while the animator is disabled.</summary>
    public void Rewind()
    {
        Play(State);
        Player.Advance(0);
    }

    void IConfigurable.Read(Settings settings) => (address, first) = (settings.Text("clips"), settings.Text("play"));

    ClipPlayer Player => player ??= MakePlayer();

    ClipPlayer IPlaysClips.Player => Player;

    ClipPlayer MakePlayer()
    {
        player = new ClipPlayer(Clips, Node, Node, Tell);
        if (first != "") Play(first);
        else if (Clips.Names.Count > 0) Play(Clips.Names[0]);
        return player;
    }

    void IPlaysClips.Advance(float seconds)
    {
        if (Speed == 0) return;
        if (triggers.Count > 0)
        {
            var state = triggers[0];
            triggers.RemoveAt(0);
            Play(state);
        }
        else if (Player.IsCompleted && Player.NextClip is { } next) Play(next);
        Player.Advance(seconds * Speed);
    }

    void Tell(ClipNews what, string name)
    {
        if (what == ClipNews.Call && !IsDestroyed) Called?.Invoke(name);
    }

    protected override void OnLive() => World.Players.Add(this);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Animator)base.CopyFor(node);
        (copy.player, copy.triggers, copy.Called) = (null, [], null);
        return copy;
    }
}
