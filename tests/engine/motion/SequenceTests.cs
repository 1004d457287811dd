/*
 * Checks how a Sequence puts tweens, callbacks, gaps and other sequences on one time line and
 * runs, loops or cuts it short. A test builds one from moves of the ball, then lets Ticks pass or
 * calls Kill. It compares where the ball is and, where order matters, the lines that Tell's
 * actions have added to told.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class SequenceTests : WorldTest
{
    readonly List<string> told = [];
    readonly Node ball;

    public SequenceTests() => ball = new Node("ball");

    Action Tell(string what) => () => told.Add(what);

    [Fact]
    public void Each_member_begins_where_the_one_before_has_left_it()
    {
        new Sequence()
            .Append(ball.MoveLocalX(1, 0.25f).SetEase(Ease.Linear))
            .AppendInterval(0.25f)
            .Append(ball.MoveLocalX(3, 0.5f).SetEase(Ease.Linear))
            .Join(ball.MoveLocalY(1, 0.25f).SetEase(Ease.Linear))
            .Insert(0.25f, ball.TurnBy(720, 0.75f).SetEase(Ease.Linear));

        // In seconds, x goes to 1 until .25 and from there to 3 between .5 and 1, y rises from .5
        // to .75, and the turn lasts from .25 to 1. So after 30 ticks a third of the turn is done,
        // 240.
        foreach (var (ticks, x, y, angle) in new[] { (15, 1f, 0f, 0f), (15, 1, 0, 240), (15, 2, 1, 480), (15, 3, 1, 720) })
        {
            Ticks(ticks);
            Assert.Equal(x, ball.LocalPosition.X, 4);
            Assert.Equal(y, ball.LocalPosition.Y, 4);
            Assert.Equal(angle, ball.LocalAngle, 2);
        }
    }

    [Fact]
    public void Completing_it_tells_everything_in_its_order()
    {
        Sequence Show() => new Sequence()
            .AppendCallback(Tell("curtain"))
            .Append(new Sequence()
                .Append(ball.MoveLocalX(1, 1).OnStart(Tell("roll")).OnComplete(Tell("stop")))
                .InsertCallback(0.3f, Tell("squeak")))
            .AppendCallback(() => told.Add($"at {ball.LocalPosition.X}"))
            .Append(ball.MoveLocalX(2, 1))
            .InsertCallback(0.5f, Tell("bell"))
            .OnComplete(Tell("bow"));

        string[] all = ["curtain", "roll", "squeak", "bell", "stop", "at 1", "bow"];
        Show();
        Ticks(121);
        Assert.Equal(all, told);

        ball.LocalPosition = Vector3.Zero;
        told.Clear();
        // Kill with complete runs through all the callbacks at once, in the order of their times;
        // "at 1" shows that the first move's end is in place before the second begins.
        Show().Kill(complete: true);
        Assert.Equal(all, told);
        Assert.Equal(2, ball.LocalPosition.X);
    }

    [Theory]
    [InlineData(Loop.Restart, 0.4f, 0, 1, 3)]
    [InlineData(Loop.Yoyo, 1, 0.4f, 1, 2)]
    [InlineData(Loop.Incremental, 1.4f, 0, 3, 3)]
    public void Its_rounds_loop_with_all_that_is_in_it(Loop loop, float x, float y, float endX, int claps)
    {
        var hop = new Sequence()
            .Append(ball.MoveLocalX(1, 0.25f).SetEase(Ease.Linear))
            .Append(ball.MoveLocalY(1, 0.25f).SetEase(Ease.Linear).Yoyo())
            .AppendCallback(Tell("clap"))
            .Loops(3, loop);

        // A round has 45 ticks: .25 seconds for x and twice .25 for the yoyo. Six ticks into the
        // second, x has .4 of its way; in Yoyo that round runs backwards, where y is at .4 and
        // nothing claps.
        Ticks(45 + 6);
        Assert.Equal(new Vector3(x, y, 0), ball.LocalPosition, Near);
        while (!hop.IsOver) Ticks(1);
        Assert.Equal(new Vector3(endX, 0, 0), ball.LocalPosition, Near);
        Assert.Equal((3 * 45, claps), (World.Clock.Tick, told.Count));
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-4f;

    [Fact]
    public void A_member_may_end_or_hurry_the_whole()
    {
        Sequence whole = null!;
        Sequence Build(Action inTheMiddle) => whole = new Sequence()
            .Append(ball.MoveLocalX(1, 0.5f))
            .AppendCallback(inTheMiddle)
            .Append(ball.MoveLocalX(2, 0.5f).OnComplete(Tell("two")))
            .OnComplete(Tell("end"));

        Build(() => whole.Kill(complete: true));
        Ticks(30);
        Assert.Equal((2, true), (ball.LocalPosition.X, whole.IsOver));
        Assert.Equal(["two", "end"], told);

        ball.LocalPosition = Vector3.Zero;
        // The lambda reads whole when it is called, and by then Build has set it. The inner Kill
        // wins over the outer one: x stays at 1 and told gets no line.
        Build(() => whole.Kill()).Kill(complete: true);
        Assert.Equal((1, 2), (ball.LocalPosition.X, told.Count));

        Build(ball.Destroy).Kill(complete: true);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void It_can_be_paused_for_as_long_as_one_likes()
    {
        var brushes = new Sequence(ball).Append(ball.TurnBy(360, 0.8f).SetEase(Ease.Linear)).Endless();
        Ticks(12);
        brushes.Pause();
        Ticks(100);
        Assert.Equal(90, ball.LocalAngle, 2);
        brushes.Play();
        // A round has 48 ticks, so a thousand whole ones must bring back the same 90 without
        // drift.
        Ticks(48 * 1000);
        Assert.Equal(90, ball.LocalAngle, 1);
    }

    [Fact]
    public void Nothing_follows_an_endless_member() =>
        Assert.Throws<ArgumentException>(() => new Sequence().Append(ball.MoveLocalX(1, 1).Endless()));
}
