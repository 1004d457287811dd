namespace QuorrinWorld.Data;

/// <summary>Pictures of a garment, one for each part of the body.</summary>
public sealed class tazuClothesItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Sprite names per body part.</summary>
    public string leftArm { get; init; } = "";
    public string rightArm { get; init; } = "";
    public string body { get; init; } = "";
    public string leftLeg { get; init; } = "";
    public string rightLeg { get; init; } = "";
    public string bodyExtra { get; init; } = "";
    public string roleModelPic { get; init; } = "";
    public string clothesResPath { get; init; } = "";
    public string roleModelClothesOffset { get; init; } = "";

    /// <summary>1 when the clothes cover that limb.</summary>
    public int ifLeftArm { get; init; }
    public int ifRightArm { get; init; }
    public int ifLeftLeg { get; init; }
    public int ifRightLeg { get; init; }
}
