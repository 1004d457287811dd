namespace QuorrinWorld.Data;

/// <summary>Something to wear.</summary>
public sealed class tazuWearItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>TazuWear row that holds the shared look data (nodes, sprites).</summary>
    [RefersTo(typeof(tazuWearItem))]
    public int baseInfoId { get; init; }
    public int wearStyle { get; init; }

    /// <summary>Wear slot as a bit number (slot flag = 1 shifted left by it).</summary>
    public int wearType { get; init; }

    /// <summary>'|'-separated sprite names shown on a clothes shelf.</summary>
    public string shelfNodes { get; init; } = "";

    /// <summary>Sprite node names of the wearable unit.</summary>
    public string[] unitNodes { get; init; } = [];

    /// <summary>Body nodes that the wearable covers.</summary>
    public string[] roleNodes { get; init; } = [];

    /// <summary>1 when a dragged wearable goes back to its default position.</summary>
    public int ifUseDefUnitPosAsDragEndPos { get; init; }

    /// <summary>Which body root node the wearable follows.</summary>
    public int roleWearRelatedRoleRootNode { get; init; }
    public int relatedIntVal { get; init; }

    /// <summary>'|'- or ','-separated extra data.</summary>
    public string relatedStrVal { get; init; } = "";
}
