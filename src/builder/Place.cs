namespace QuorrinWorld.Builder;

/// <summary>Where something was written.</summary>
/// <param name="File">Path below the content folder.</param>
readonly record struct Place(string File, int Line)
{
    public override string ToString() => $"{File}:{Line}";
}
