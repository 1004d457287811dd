namespace QuorrinWorld.Data;

/// <summary>A written line in each language.</summary>
public sealed class localizationTextItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";
    public string cn { get; init; } = "";

    /// <summary>The text in each language.</summary>
    public string en { get; init; } = "";
}
