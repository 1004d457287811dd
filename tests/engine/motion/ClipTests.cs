/*
 * Checks the text form of clips: the curves that it gives and the faults that it reports. At
 * parses a text and reads the first curve of its clip "move" at one time, while the fault test
 * collects what Parse tells its callback. Neither needs a world, as no node is moved.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ClipTests
{
    static float At(string text, float time)
    {
        var clip = ClipSet.Parse(text, (line, what) => Assert.Fail($"{line}: {what}")).Find("move")!;
        // A loop's curve covers a single round, so the time is wrapped first: .95 in a clip of .8
        // seconds is read at .15.
        return clip.Curves[0].Curve.At(clip.IsLoop ? time % (float)clip.Seconds : time);
    }

    /// <summary>The figures come from another program, with which the first clips were drawn.</summary>
    [Theory]
    [InlineData("move .8 loop\n at 0 .2 .4 .6\n l_leg y 0 -12 0 4",
        new[] { -2.7188f, -6.75f, -2.7188f, 2.75f, 3.6562f, 1.4688f, -10.4062f })]
    [InlineData("move .8 loop\n at 0 .3 .7\n head turn 0 -5 5", new[] { -1.2384f, -2.4074f, -4.5703f, 0, 4.5703f, 2.8125f, -3.4375f })]
    [InlineData("move 1 once\n at 0 .15 .3 .45 .6 .7 .8 1\n bodyRoot y 0 7 -44 -72 -40 7 -2 0",
        new[] { 1.8148f, 5.1852f, -56.6151f, -66.9644f, -12.8317f, 2.5f, -0.3125f })]
    public void A_curve_rests_where_it_turns_and_runs_round_in_a_loop(string text, float[] expected)
    {
        // The arrays above hold their values in this order. In the head's clip, .5 lies midway
        // between the turns at -5 and 5, hence 0.
        float[] times = [0.05f, 0.1f, 0.35f, 0.5f, 0.65f, 0.75f, 0.95f];
        foreach (var (time, value) in times.Zip(expected)) Assert.Equal(value, At(text, time), 0.001f);
    }

    [Theory]
    [InlineData(1, "seconds", "wave once")]
    [InlineData(2, "grow", "wave 1 once\nat 0 .5 .4")]
    [InlineData(2, "before the 1 seconds", "wave 1 loop\nat 0 1")]
    [InlineData(3, "2 values for 3 moments", "wave 1 once\nat 0 .5 1\narm turn 0 1")]
    [InlineData(3, "one of x, y, turn", "wave 1 once\nat 0\narm spin 0")]
    [InlineData(4, "twice", "wave 1 once\nat 0\narm turn 0\narm turn 0")]
    [InlineData(3, "high is no number", "wave 1 once\nat 0\narm y high")]
    [InlineData(3, "yes or no", "wave 1 once\nat 0\narm front maybe")]
    [InlineData(3, "already", "wave 1 once\n\nhop,wave 1 once")]
    [InlineData(1, "no clip shut", "open 1 once then=shut")]
    public void A_fault_is_told_with_its_line(int line, string what, string text)
    {
        var faults = new List<(int Line, string What)>();
        ClipSet.Parse(text, (at, fault) => faults.Add((at, fault)));
        // Lines count from 1, blank ones too, and one mistake gives one report.
        Assert.Equal(line, Assert.Single(faults).Line);
        Assert.Contains(what, faults[0].What);
    }
}
