namespace QuorrinWorld.Tests;

/// <summary>Measures what a piece of work allocates.</summary>
static class Allocations
{
    const int Rounds = 8;

    /// <summary>
    /// Bytes allocated in the cheapest of several rounds. Caches that fill and the runtime's own compiler allocate in some rounds;
    /// what the work itself allocates shows in all of them.
    /// </summary>
    public static long LeastOf(Action work)
    {
        var least = long.MaxValue;
        for (var round = 0; round < Rounds && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
