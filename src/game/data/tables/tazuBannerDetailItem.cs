namespace QuorrinWorld.Data;

/// <summary>A part that a character can be given.</summary>
public sealed class tazuBannerDetailItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Banner kind of the part; lists sort by kind.</summary>
    public int bannerDetailType { get; init; }

    /// <summary>Icon file (image folder "images/ui/uicreaterole/banner/").</summary>
    public string detailpic { get; init; } = "";

    /// <summary>Unit config ids tied to the part.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int[] relatedSpecifiedUnits { get; init; } = [];
    public int relatedIntVal { get; init; }
    public int[] realtedIntVals { get; init; } = [];
    public string[] relatedStrVals { get; init; } = [];

    /// <summary>Figure check of the part against the chosen body.</summary>
    public int figureValidation { get; init; }
}
