using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>What a unit looks like: which drawing, and which kind of view shows it.</summary>
public sealed class tazuAssetItem : ITableRow
{
    /// <summary>Row key (a unit's unitAssetID).</summary>
    public int id { get; init; }
    public string assetName { get; init; } = "";

    /// <summary>Kind of view; selects the view class.</summary>
    [RefersTo(typeof(ETazuViewType))]
    [WrittenAs("view")]
    public int assetType { get; init; } = (int)ETazuViewType.Custom;

    /// <summary>Address of the unit's template. The last part of the address names the unit's node.</summary>
    [RefersTo(typeof(Node))]
    [WrittenAs("drawing")]
    public string assetPath { get; init; } = "";

    /// <summary>Size of the asset as a 2D vector, scaled by the unit's scale; empty means the unit class's default size.</summary>
    [WrittenAs("size", Form.Lengths)]
    public string assetSize { get; init; } = "";

    /// <summary>Names of skeletal-armature nodes of the view.</summary>
    public string[] dbNodes { get; init; } = [];

    /// <summary>Names of sprite nodes of the view.</summary>
    public string[] spriteNodes { get; init; } = [];

    /// <summary>Clothes row of the view.</summary>
    [RefersTo(typeof(tazuClothesItem))]
    public int clothesId { get; init; }

    /// <summary>Name of the node carrying the unit's collider.</summary>
    public string colliderNode { get; init; } = "";

    /// <summary>Name of the node carrying its animator.</summary>
    public string animatorNode { get; init; } = "";

    /// <summary>Parameter of the view kind.</summary>
    public int relatedIntVal { get; init; }
}
