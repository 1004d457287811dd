using System.Collections.Concurrent;
using System.Diagnostics;

namespace QuorrinWorld.Builder;

/// <summary>Works through long lists on all cores, and reports how far it is. A quick build reports nothing.</summary>
sealed class Progress(Action<string>? report)
{
    static readonly TimeSpan betweenLines = TimeSpan.FromSeconds(2);

    readonly Stopwatch sinceLastLine = Stopwatch.StartNew();
    readonly Lock turn = new();

    /// <param name="activity">The beginning of each line: "painting drawings".</param>
    public void ForEach<T>(string activity, List<T> items, Action<T> work)
    {
        var done = 0;
        var oneByOne = Partitioner.Create(items, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, item =>
        {
            work(item);
            lock (turn)
            {
                if (++done == items.Count || sinceLastLine.Elapsed < betweenLines) return;
                sinceLastLine.Restart();
                report?.Invoke($"{activity}: {done} of {items.Count}");
            }
        });
    }
}
