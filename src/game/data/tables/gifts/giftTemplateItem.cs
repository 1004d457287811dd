namespace QuorrinWorld.Data;

/// <summary>A wrapped gift.</summary>
public sealed class giftTemplateItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Unit config id of the gift's content.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int tazuunitId { get; init; }

    /// <summary>Sprite file of the wrapping paper (image folder "images/tazuscene/common/").</summary>
    public string paperImgPath { get; init; } = "";

    /// <summary>Sprite file of the wrapped box.</summary>
    public string giftCoverImgPath { get; init; } = "";

    /// <summary>Sprite file of the paper roll.</summary>
    public string giftRollImgPath { get; init; } = "";

    /// <summary>Unit config id of the paper left after unwrapping.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int rubbishUnitId { get; init; }
}
