using QuorrinWorld.Engine;

namespace QuorrinWorld.Data;

/// <summary>A food.</summary>
public sealed class tazuFoodItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";
    public int foodtype { get; init; }

    /// <summary>Sprite address.</summary>
    [RefersTo(typeof(Picture))]
    public string foodpic { get; init; } = "";

    /// <summary>Unit config id of this food.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int relateUnitId { get; init; }

    /// <summary>Food id of its slice; 0 means it cannot be sliced.</summary>
    [RefersTo(typeof(tazuFoodItem))]
    public int hasslice { get; init; }

    /// <summary>HTML colour of its effects.</summary>
    public string effcolor { get; init; } = "";
}
