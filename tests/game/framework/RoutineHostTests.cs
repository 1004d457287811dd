/*
 * Checks how routines run on the shared host: nested ones inline, tasks until they are done,
 * stopping by name or by object, delayed calls and the order within a tick. Two small generators
 * supply the routines and leave letters in a shared string, which shows what has run after how
 * many ticks.
 */
using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class RoutineHostTests : PlayTest
{
    string told = "";

    public RoutineHostTests() => Open();

    /// <summary>
    /// A dot waits one tick and any other character is told at once: "b.c" says b now and c a tick
    /// later.
    /// </summary>
    IEnumerable Tell(string words)
    {
        foreach (var word in words)
        {
            if (word == '.') yield return null;
            else told += word;
        }
    }

    /// <summary>
    /// Hands over each value as it stands and ends with "!", so the mark shows that everything
    /// yielded has been waited for.
    /// </summary>
    IEnumerator Yield(params object[] values)
    {
        foreach (var value in values) yield return value;
        told += "!";
    }

    [Fact]
    public void Sequences_and_supplied_routines_run_inline_without_an_extra_tick()
    {
        // An object that is both a supplier and a task counts as a supplier: this one is never done.
        Yield(Tell("a"), new Both(Tell("b.c").GetEnumerator()), new Both(null), new Job { isDone = true }, Tell("d")).StartRoutine();
        // It stops at the dot in "b.c". One tick later c, the empty supplier, the finished job, d
        // and the mark follow without a further wait.
        Assert.Equal("ab", told);
        World.Tick();
        Assert.Equal("abcd!", told);
    }

    [Fact]
    public void A_task_is_waited_for_until_it_is_done()
    {
        var job = new Job();
        Yield(job).StartRoutine();
        var waiting = job.StartRoutine();
        Ticks(3);
        Assert.Equal(("", false), (told, waiting.IsOver));
        job.isDone = true;
        World.Tick();
        Assert.Equal(("!", true), (told, waiting.IsOver));
    }

    [Fact]
    public void A_flattened_routine_yields_only_the_plain_waits()
    {
        var flat = RoutineUtils.AsRoutine(Yield(Yield(Tell("a."), Wait.EndOfFrame)));
        var waits = new List<object?>();
        while (flat.MoveNext()) waits.Add(flat.Current);
        // The null comes from the dot in "a."; the nested routines themselves are not yielded, and
        // each of the two leaves its own mark.
        Assert.Equal([null, Wait.EndOfFrame], waits);
        Assert.Equal("a!!", told);
    }

    [Fact]
    public void Stopping_reaches_the_routine_that_is_named_and_only_the_shared_host()
    {
        var other = new Node("other").Add<RoutineProxy>();
        // Kept as objects, because a routine is stopped by the enumerator it was started with. The
        // leading dots keep them silent until the first tick.
        var (a, b) = (Tell(".a.a.a").GetEnumerator(), Tell(".b.b.b").GetEnumerator());
        a.StartRoutine();
        b.StartRoutine();
        Tell(".c.c.c").GetEnumerator().StartRoutine(other);
        Tell(".d").GetEnumerator().StartRoutine().Name = "fourth";

        RoutineHost.StopRoutine("fourth");
        RoutineHost.StopRoutine(a);
        World.Tick();
        a.StopAllRoutines();
        World.Tick();
        other.Node.Destroy();
        World.Tick();
        // The first tick gives b and c. StopAllRoutines then ends b but not the routine on the
        // other node, which says c once more until its node is destroyed.
        Assert.Equal("bcc", told);
    }

    [Fact]
    public void A_delayed_call_has_one_slot_and_counts_game_time()
    {
        // The second call replaces the action but not the first delay: b runs after one second and
        // again after two.
        Extensions.Invoke(() => told += "a", 1);
        Extensions.Invoke(() => told += "b", 2);
        // While the scale is 0 these ticks add nothing to either delay.
        World.Clock.Scale = 0;
        Ticks(200);
        World.Clock.Scale = 1;
        Ticks(90);
        Assert.Equal("b", told);
        Ticks(90);
        Assert.Equal("bb", told);
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_the_late_hooks_of_the_same_tick()
    {
        WaitHandle.StartAfterFrames(1, () => WaitHandle.StartEOF(() => told += "end "));
        RoutineHost.Instance.OnLateUpdate.Add(() => told += "late ");
        Ticks(2);
        // StartEOF is asked for before the late hook of the first tick, and still "end" comes
        // after it.
        Assert.Equal("late end late ", told);
    }

    sealed class Job : IDone
    {
        public bool isDone { get; set; }
    }

    /// <summary>
    /// isDone stays false, so a host that took this for a task would wait forever.
    /// </summary>
    sealed class Both(IEnumerator? steps) : IRoutine, IDone
    {
        public bool isDone => false;

        public IEnumerator? GetRountine() => steps;
    }
}
