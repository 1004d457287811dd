namespace QuorrinWorld.Interact;

/// <summary>What a gift consists of, and so who hands it out.</summary>
public enum ECommonGiftType
{
    Invalid = 0,
    [CommonGift(typeof(CmnGiftHandler_MultiRewards))] MultiCommonRewards = 1,
}

/// <summary>Names the class that hands out a type of gift.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommonGiftAttribute(Type gifttype) : Attribute
{
    public Type CommonGiftType { get; } = gifttype;
}
