using System.Collections.Concurrent;

namespace QuorrinWorld.Builder;

/// <summary>What is wrong with the content, gathered so that one run tells everything.</summary>
public sealed class Faults
{
    readonly ConcurrentBag<(string File, int Line, string What)> found = [];

    public bool None => found.IsEmpty;

    /// <summary>Whether a fault has been found in this file.</summary>
    public bool AreIn(string file) => !None && found.Any(fault => fault.File == file);

    /// <param name="file">Path below the content folder.</param>
    /// <param name="line">0 when it concerns the whole file.</param>
    /// <param name="what">What is wrong and, where it isn't plain, what to do.</param>
    public void Add(string file, int line, string what) => found.Add((file, line, what));

    internal void Add(Place place, string what) => Add(place.File, place.Line, what);

    public IEnumerable<string> Lines() =>
        found.Distinct().Order().Select(fault => fault.Line > 0 ? $"{fault.File}:{fault.Line}: {fault.What}" : $"{fault.File}: {fault.What}");
}
