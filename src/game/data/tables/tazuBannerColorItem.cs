namespace QuorrinWorld.Data;

/// <summary>A colour or style that a character can be given.</summary>
public sealed class tazuBannerColorItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Creator banner (category) of the entry.</summary>
    public int baseBannerType { get; init; }

    /// <summary>Display order; higher values come first.</summary>
    public int sortOrder { get; init; }

    /// <summary>HTML colour of the entry.</summary>
    public string itemInfo { get; init; } = "";

    /// <summary>Display value used when the colour or scar is applied to a character.</summary>
    public string relatedStringVal { get; init; } = "";

    /// <summary>Extra data; the first entry is a '|'-separated list.</summary>
    public string[] relatedStringVals { get; init; } = [];

    /// <summary>Marks special entries (the creator tests for 1 and 2).</summary>
    public int realatedIntVal { get; init; }
}
