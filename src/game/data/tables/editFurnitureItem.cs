namespace QuorrinWorld.Data;

/// <summary>An entry of the furniture panel.</summary>
public sealed class editFurnitureItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Kind of entry; the panel treats 1 differently from the others.</summary>
    public int furnitureType { get; init; }

    /// <summary>Icon file name; wall and floor textures lie in the panel's "wallfloor" image subfolder.</summary>
    public string previewIcon { get; init; } = "";

    /// <summary>Unit config id created when the entry is dragged into the room.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int relatedUnitId { get; init; }

    /// <summary>Above 998 the entry is a present: the panel lists it once the child has received the gift.</summary>
    public int productRelated { get; init; }
}
