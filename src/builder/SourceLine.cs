namespace QuorrinWorld.Builder;

/// <summary>The file and line at which something is written, for faults.</summary>
/// <param name="File">Path below the content folder.</param>
readonly record struct SourceLine(string File, int Line)
{
    /// <summary>The opposite of <see cref="ToString"/>.</summary>
    public static SourceLine Parse(string text) => new(text[..text.LastIndexOf(':')], int.Parse(text[(text.LastIndexOf(':') + 1)..]));

    public override string ToString() => $"{File}:{Line}";
}
