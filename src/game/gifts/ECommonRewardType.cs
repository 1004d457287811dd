namespace QuorrinWorld.Interact;

/// <summary>What a reward is.</summary>
public enum ECommonRewardType
{
    Invalid = 0,
    [CommonReward(typeof(CommonReward_TazuUnit))] TazuUnit = 1,
    [CommonReward(typeof(CommonReward_MapSceneBuilding))] MapSceneBuilding = 2,
    [CommonReward(typeof(CommonReward_EditFurniture))] EditFurniture = 3,
}

/// <summary>Names the class that handles a type of reward.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommonRewardAttribute(Type rewardtype) : Attribute
{
    public Type RewardType { get; } = rewardtype;
}
