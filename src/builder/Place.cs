namespace QuorrinWorld.Builder;

/// <summary>Where something was written.</summary>
/// <param name="File">Path below the content folder.</param>
readonly record struct Place(string File, int Line)
{
    /// <summary>The opposite of <see cref="ToString"/>.</summary>
    public static Place Parse(string text) => new(text[..text.LastIndexOf(':')], int.Parse(text[(text.LastIndexOf(':') + 1)..]));

    public override string ToString() => $"{File}:{Line}";
}
