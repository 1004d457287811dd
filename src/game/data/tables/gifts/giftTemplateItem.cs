namespace QuorrinWorld.Data;

/// <summary>A design in which gifts are wrapped.</summary>
public sealed class giftTemplateItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>The box.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int tazuunitId { get; init; }

    /// <summary>Sprite file of the wrapping paper (image folder "images/tazuscene/common/").</summary>
    public string paperImgPath { get; init; } = "";

    /// <summary>Sprite file of the wrapped box.</summary>
    public string giftCoverImgPath { get; init; } = "";

    /// <summary>Sprite file of the paper roll.</summary>
    public string giftRollImgPath { get; init; } = "";

    /// <summary>A scrap of its paper, some of which are left when something is wrapped.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int rubbishUnitId { get; init; }
}
