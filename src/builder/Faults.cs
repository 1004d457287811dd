using System.Collections.Concurrent;

namespace QuorrinWorld.Builder;

/// <summary>Collects the errors in the content, so that one run reports them all.</summary>
public sealed class Faults
{
    readonly ConcurrentBag<(string File, int Line, string What)> found = [];

    public bool None => found.IsEmpty;

    /// <summary>Whether a fault has been found in this file.</summary>
    public bool AreIn(string file) => !None && found.Any(fault => fault.File == file);

    /// <param name="file">Path below the content folder.</param>
    /// <param name="line">0 when the fault concerns the whole file.</param>
    /// <param name="what">What is wrong and, unless that is obvious, what to do.</param>
    public void Add(string file, int line, string what) => found.Add((file, line, what));

    internal void Add(SourceLine source, string what) => Add(source.File, source.Line, what);

    public IEnumerable<string> Lines() =>
        found.Distinct().Order().Select(fault => $"{fault.File}{(fault.Line > 0 ? $":{fault.Line}" : "")}: {fault.What}");
}
