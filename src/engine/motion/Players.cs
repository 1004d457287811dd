namespace QuorrinWorld.Engine;

enum ClipNews
{
    FadedIn,
    Completed,
    Call,
}

/// <summary>A component that shows what a <see cref="ClipPlayer"/> plays.</summary>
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

    /// <summary>Something has happened; it is told when everything has moved.</summary>
    internal void Report(ClipPlayer player, ClipNews what, string name) => news.Add((player, what, name));

    internal void Step()
    {
        // One that is switched off stands still but still holds its nodes; one that is hidden lets them go
        all.RemoveAll(each => each.IsDestroyed || !each.Node.ActiveInTree);
        foreach (var each in all)
        {
            if (each.IsLive) each.Advance(clock.Delta);
            each.Player.Pose();
        }
        foreach (var each in all) each.Player.Apply();
        Tell();
    }

    void Tell()
    {
        var count = news.Count;    // what the listeners start has its own news in the next tick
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
