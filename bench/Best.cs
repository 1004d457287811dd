using System.Diagnostics;

namespace QuorrinWorld.Bench;

/// <summary>Times several pieces of work in turn, so that the machine's other load affects all of them alike.</summary>
static class Best
{
    /// <summary>The shortest time of each, in milliseconds.</summary>
    public static double[] Of(int rounds, params Action[] works)
    {
        var best = new double[works.Length];
        Array.Fill(best, double.PositiveInfinity);
        for (var round = 0; round < rounds; round++)
        {
            for (var i = 0; i < works.Length; i++)
            {
                var watch = Stopwatch.StartNew();
                works[i]();
                best[i] = Math.Min(best[i], watch.Elapsed.TotalMilliseconds);
            }
        }
        return best;
    }
}
