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

    /// <summary>The picture of clothes on a mannequin, then transform items, with '|' between them.</summary>
    public string shelfNodes { get; init; } = "";

    /// <summary>The sprites of the garment while it lies about: each a draw layer, a picture and transform items.</summary>
    public string[] unitNodes { get; init; } = [];

    /// <summary>Clothes: the pictures for trunk, arms and legs. Other garments: the place where they are worn.</summary>
    public string[] roleNodes { get; init; } = [];

    /// <summary>Clothes with shoes: the pictures for the left and the right sole, which show when the wearer sits.</summary>
    public string[] soles { get; init; } = [];

    /// <summary>Hats and wigs: how much of a person's hair is seen under them.</summary>
    [RefersTo(typeof(EHairCover))]
    public int hair { get; init; }

    /// <summary>1 when a released garment looks for its place under its 0,0 and not under its foot.</summary>
    public int ifUseDefUnitPosAsDragEndPos { get; init; }

    /// <summary>Which body root node the wearable follows.</summary>
    public int roleWearRelatedRoleRootNode { get; init; }
    public int relatedIntVal { get; init; }

    /// <summary>The pieces of clothes that are drawn behind the body.</summary>
    public string relatedStrVal { get; init; } = "";
}

/// <summary>What something on the head does to the hair, from least to most.</summary>
public enum EHairCover
{
    Free,

    /// <summary>The hair lies flat, and what stood up comes out below the brim.</summary>
    Tucked,

    /// <summary>Only the flat hair around the face is seen.</summary>
    Fringe,
    Hidden,
}
