/*
 * Checks single tweens, the tracks that points are joined to and the eases that shape a move. A
 * test starts a tween on the cup, which then advances with the world's ticks, 60 a second, without
 * a further call. The returned Tween serves to delay, loop, pause or kill it, and its callbacks
 * write into told. With Ease.Linear the value after a number of ticks can be worked out by hand.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class TweenTests : WorldTest
{
    readonly List<string> told = [];
    readonly Node cup;

    public TweenTests() => cup = new Node("cup");

    Action Tell(string what) => () => told.Add(what);

    [Fact]
    public void It_takes_its_time_to_the_tick_and_arrives_exactly()
    {
        // The parent is moved, turned and mirrored in x, so a world target has to be converted
        // into a local one; world results get a small tolerance, local ones must be equal.
        var shelf = new Node("shelf") { LocalPosition = new(3, 1, 0), LocalAngle = 30, LocalScale = new(-2, 2, 1) };
        cup.SetParent(shelf);
        var sprite = cup.Add(new Sprite());

        // The pairs run in order on the same cup and sprite: MoveX expects the y and z of the Move
        // before it, FadeTo the colour of ColorTo.
        foreach (var (start, hasArrived) in new (Func<Tween>, Func<bool>)[]
        {
            (() => cup.Move(new(0.3f, 0.7f, 2), 0.5f), () => Vector3.Distance(cup.Position, new(0.3f, 0.7f, 2)) < 1e-5f),
            (() => cup.MoveX(-1.1f, 0.5f), () => Vector3.Distance(cup.Position, new(-1.1f, 0.7f, 2)) < 1e-5f),
            (() => cup.MoveLocal(new(0.3f, 0.7f, 2), 0.5f), () => cup.LocalPosition == new Vector3(0.3f, 0.7f, 2)),
            (() => cup.MoveLocalY(0.9f, 0.5f), () => cup.LocalPosition == new Vector3(0.3f, 0.9f, 2)),
            (() => cup.ScaleTo(1.1f, 0.5f), () => cup.LocalScale == new Vector3(1.1f)),
            (() => cup.TurnTo(70, 0.5f), () => MathF.Abs(cup.Angle - 70) < 1e-4f),
            (() => cup.TurnLocalTo(33.3f, 0.5f), () => cup.LocalAngle == 33.3f),
            (() => sprite.ColorTo(new(1, 0.3f, 0.1f, 0.9f), 0.5f), () => sprite.Color == new Color(1, 0.3f, 0.1f, 0.9f)),
            (() => sprite.FadeTo(0.2f, 0.5f), () => sprite.Color == new Color(1, 0.3f, 0.1f, 0.2f)),
            (() => cup.MoveLocalAlong([new(1, 2, 0), new(0.1f, 0.2f, 0)], 0.5f), () => cup.LocalPosition == new Vector3(0.1f, 0.2f, 0)),
        })
        {
            var tween = start().SetEase(Ease.Linear);
            Ticks(29);
            Assert.False(hasArrived() || tween.IsOver);
            Ticks(1);
            Assert.True(hasArrived() && tween.IsOver);
        }
    }

    [Theory]
    [InlineData(350, 10, 0)]
    [InlineData(10, 350, 0)]
    [InlineData(0, 180, 90)]
    [InlineData(180, 0, 90)]
    [InlineData(-30, 400, 5)]
    public void It_turns_the_shorter_way_and_says_the_angle_that_was_asked_for(float from, float to, float halfWay)
    {
        cup.LocalAngle = from;
        cup.TurnLocalTo(to, 1).SetEase(Ease.Linear);
        Ticks(30);
        // The remainder treats angles whole turns apart as equal. From -30 to 400, which is 40,
        // the short way is 70, so 5 at the half; the end must still read 400.
        Assert.Equal(0, MathF.IEEERemainder(cup.LocalAngle - halfWay, 360), 3);
        Ticks(30);
        Assert.Equal(to, cup.LocalAngle);
    }

    [Theory]
    [InlineData(1, Loop.Restart, 2, 2)]
    [InlineData(3, Loop.Restart, 0.4f, 2)]
    [InlineData(2, Loop.Yoyo, 1.6f, 0)]
    [InlineData(3, Loop.Yoyo, 1.6f, 2)]
    [InlineData(3, Loop.Incremental, 2.4f, 6)]
    public void Rounds_begin_anew_run_back_or_go_on(int rounds, Loop loop, float afterSixTenths, float atTheEnd)
    {
        var tween = cup.MoveLocalX(2, 0.5f).SetEase(Ease.Linear).Loops(rounds, loop);
        // Six ticks into the second round, 0.4 is covered: from 0 in Restart, back from 2 in Yoyo
        // (1.6), on from 2 in Incremental (2.4).
        Ticks(36);
        Assert.Equal(afterSixTenths, cup.LocalPosition.X, 4);
        while (!tween.IsOver) Ticks(1);
        Assert.Equal(atTheEnd, cup.LocalPosition.X, 4);
        // A single round is over after 30 ticks, but 36 have passed by then.
        Assert.Equal(Math.Max(36, 30 * rounds), World.Clock.Tick);
    }

    [Fact]
    public void Killed_it_stays_silent_or_first_does_all_it_was_to_do()
    {
        Tween Fly() => cup.MoveLocalX(2, 1).Delay(0.5f).OnStart(Tell("start")).OnComplete(Tell("there"));

        var stopped = Fly();
        Ticks(40);
        stopped.Kill();
        var at = cup.LocalPosition.X;
        Ticks(60);
        Assert.Equal(["start"], told);
        Assert.True(at is > 0 and < 2 && at == cup.LocalPosition.X);

        var hurried = Fly();
        // Killed within its delay, it still tells its start before its end.
        hurried.Kill(complete: true);
        Assert.Equal(["start", "start", "there"], told);
        Assert.Equal(2, cup.LocalPosition.X);

        var endless = cup.MoveLocalY(1, 1).Endless(Loop.Yoyo).OnComplete(Tell("never"));
        Ticks(90);
        // An endless tween has no end to jump to, so it stops where it is, on its way back after
        // 90 ticks.
        endless.Kill(complete: true);
        Assert.True(endless.IsOver && cup.LocalPosition.Y is > 0 and < 1 && !told.Contains("never"));
    }

    [Fact]
    public void Callbacks_may_do_anything()
    {
        Tween own = null!, other = null!;

        // The Kill comes from within the tween's own update, and OnComplete must not run a second
        // time.
        own = cup.MoveLocalX(1, 0.5f).OnUpdate(() => own.Kill(complete: true)).OnComplete(Tell("once"));
        Ticks(2);
        Assert.Equal(["once"], told);
        Assert.Equal(1, cup.LocalPosition.X);

        cup.MoveLocalX(0, 0.1f).OnComplete(() => other = cup.MoveLocalX(5, 0.1f).SetEase(Ease.Linear).OnStart(Tell("next")));
        Ticks(6);
        Assert.Equal(0, cup.LocalPosition.X);
        Ticks(1);
        // A tween made in a callback first moves on the next tick: one of its 6 ticks takes it to
        // 5/6.
        Assert.Equal(5 / 6f, cup.LocalPosition.X, 4);

        var stove = new Node("stove");
        stove.MoveLocalX(1, 0.1f).OnUpdate(stove.Destroy).OnComplete(Tell("never"));
        other.OnComplete(Tell("goes on"));
        Ticks(10);
        Assert.Equal(["once", "next", "goes on"], told);
    }

    [Fact]
    public void Time_can_stand_still_for_it()
    {
        var slow = cup.MoveLocalX(1, 1).SetEase(Ease.Linear);
        var real = cup.MoveLocalY(1, 1).SetEase(Ease.Linear).InRealTime();
        slow.TimeScale = 0.5f;
        Ticks(30);
        Assert.Equal(0.25f, cup.LocalPosition.X, 4);

        World.Clock.Scale = 0;
        Ticks(15);
        Assert.Equal(new Vector3(0.25f, 0.75f, 0), cup.LocalPosition, (a, b) => Vector3.Distance(a, b) < 1e-4f);

        World.Clock.Scale = 1;
        real.Pause();
        slow.Rewind();
        Ticks(15);
        // Rewind also halts it: x stays 0 for 15 ticks, until Play.
        Assert.Equal(new Vector3(0, 0.75f, 0), cup.LocalPosition, (a, b) => Vector3.Distance(a, b) < 1e-4f);
        slow.Play();
        Ticks(60);
        Assert.Equal(0.5f, cup.LocalPosition.X, 4);
    }

    [Fact]
    public void One_that_throws_is_written_down_and_ends_alone()
    {
        Log.RethrowFaults = false;
        Log.Sink = told.Add;
        var broken = Tween.Value(cup, 0, 1, 1, _ => throw new InvalidOperationException("no milk"));
        var sound = cup.MoveLocalX(1, 0.5f);
        Ticks(30);
        Assert.True(broken.IsOver && sound.IsOver && cup.LocalPosition.X == 1);
        // One line in 30 ticks: the tween is dropped at its first throw, and the other one still
        // arrives.
        Assert.Contains("no milk", Assert.Single(told));
    }

    [Fact]
    public void A_shake_ends_where_it_began()
    {
        cup.LocalPosition = new(1, 2, 3);
        var farthest = Vector3.Zero;
        cup.Shake(0.5f, new(0.2f, 0), swingsPerSecond: 18)
            .OnUpdate(() => farthest = Vector3.Max(farthest, Vector3.Abs(cup.LocalPosition - new Vector3(1, 2, 3))));
        Ticks(30);
        Assert.Equal(new Vector3(1, 2, 3), cup.LocalPosition);
        // Ending in place is not enough: it must have swung at least half of the 0.2 asked for in
        // x, and not at all in y.
        Assert.InRange(farthest.X, 0.1f, 0.2f);
        Assert.Equal(0, farthest.Y);
    }

    [Fact]
    public void A_way_is_walked_at_an_even_pace_through_all_its_points()
    {
        var corners = new Track([new(0, 0, 0), new(1, 0, 0), new(1, 3, 0)], PathKind.Straight);
        // The part counts length, not points: half of 1 + 3 is 2, one unit up the second leg.
        Assert.Equal(new Vector3(1, 1, 0), corners.At(0.5f));

        // The point given twice makes a stretch of length 0, which the curve has to get through.
        Vector3[] points = [new(0, 0, 0), new(1, 2, 0), new(4, 1, 0), new(4, 1, 0), new(6, -3, 1)];
        var curve = new Track(points, PathKind.CatmullRom);
        const int Steps = 1000;
        var paces = Enumerable.Range(0, Steps)
            .Select(i => Vector3.Distance(curve.At(i / (float)Steps), curve.At((i + 1) / (float)Steps))).ToArray();
        // This is an upper bound alone, as a chord across a bend is shorter than the way along it.
        Assert.InRange(paces.Max(), 0, 1.001f * curve.Length / Steps);
        foreach (var point in points)
            Assert.Contains(Enumerable.Range(0, Steps + 1),
                i => Vector3.Distance(curve.At(i / (float)Steps), point) < curve.Length / Steps);
    }

    [Theory]
    [MemberData(nameof(Eases))]
    public void Every_ease_begins_at_the_beginning_and_ends_at_the_end_without_a_leap(Ease ease)
    {
        Assert.Equal((0, 1), (MathF.Round(ease.At(0), 5), ease.At(1)));
        // A limit of 0.03 per thousandth lets steep eases pass, but no jump.
        for (var i = 0; i < 1000; i++) Assert.InRange(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)), 0, 0.03f);
    }

    /// <summary>
    /// Taken from the enum, so a new Ease is tested without a change here.
    /// </summary>
    public static TheoryData<Ease> Eases => [.. Enum.GetValues<Ease>()];
}
