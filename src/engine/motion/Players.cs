namespace QuorrinWorld.Engine;

enum ClipNews
{
    FadedIn,
    Completed,
    Call,
}

/// <summary>A component that owns a <see cref="ClipPlayer"/>.</summary>
interface IPlaysClips
{
    Node Node { get; }

    bool IsDestroyed { get; }

    bool IsLive { get; }

    ClipPlayer Player { get; }

    /// <summary>One tick, with the seconds of game time that have passed.</summary>
    void Advance(float seconds);
}

/// <summary>All players of clips in a world: <see cref="Armature"/>s and <see cref="Animator"/>s.</summary>
public sealed class Players
{
    readonly Clock clock;
    readonly List<IPlaysClips> all = [];
    readonly List<(ClipPlayer Player, ClipNews What, string Name)> news = [];

    internal Players(Clock clock) => this.clock = clock;

    internal void Add(IPlaysClips player)
    {
        if (!all.Contains(player)) all.Add(player);
    }

    /// <summary>Queues a clip event; events are raised after all nodes have moved.</summary>
    internal void Report(ClipPlayer player, ClipNews what, string name) => news.Add((player, what, name));

    internal void Step()
    {
        // A disabled player is frozen and keeps its pose; a player on an inactive node releases its nodes
        all.RemoveAll(each => each.IsDestroyed || !each.Node.ActiveInTree);
        foreach (var each in all)
        {
            if (each.IsLive) each.Advance(clock.Delta);
            each.Player.Pose();
        }
        // A clip may show a node with a player of its own, which joins the list now and begins in the next tick
        for (int i = 0, posed = all.Count; i < posed; i++) all[i].Player.Apply();
        Tell();
    }

    void Tell()
    {
        var count = news.Count;    // events that listeners cause are raised in the next tick
        for (var i = 0; i < count; i++)
        {
            var (player, what, name) = news[i];
            try
            {
                player.Tell(what, name);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"a listener of clip {name}");
            }
        }
        news.RemoveRange(0, count);
    }
}
