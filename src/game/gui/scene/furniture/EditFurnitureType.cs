namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>The tabs of the furniture panel, in the order of their buttons.</summary>
    public enum EditFurnitureType
    {
        /// <summary>What walls and floors are painted with.</summary>
        [FurnitureClassify(typeof(EFurWallAndFloor))] WallAndFloorDeco = 1,

        /// <summary>For the living room.</summary>
        [FurnitureClassify(typeof(EFurNormal))] Keting = 2,

        /// <summary>For the bedroom.</summary>
        [FurnitureClassify(typeof(EFurNormal))] Woshi = 3,

        /// <summary>For the bathroom.</summary>
        [FurnitureClassify(typeof(EFurNormal))] YuShi = 4,

        /// <summary>For the kitchen.</summary>
        [FurnitureClassify(typeof(EFurNormal))] Chufang = 5,

        /// <summary>Toys and decoration.</summary>
        [FurnitureClassify(typeof(EFurNormal))] Zhuangshi = 6,
    }
}

/// <summary>Names the class of a tab of the furniture panel.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FurnitureClassifyAttribute(Type classify) : Attribute
{
    public Type type => classify;
}
