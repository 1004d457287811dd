using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A stop on the road of a pass.</summary>
/// <param name="dayIndex">Counts on through both passes: the first day of the Christmas pass is 14.</param>
/// <param name="activitySaveData">What the child has reached and received.</param>
public abstract class PassDay(int dayIndex, ContinusGamePassActivitySaveData activitySaveData)
{
    public int dayIndex { get; } = dayIndex;

    public ContinusGamePassActivitySaveData ActivitySaveData { get; } = activitySaveData;

    /// <summary>Null until the road is laid out.</summary>
    public Node? Obj { get; private set; }

    public PassPresent freeReward { get; private set; } = null!;

    public PassPresent vipReward { get; private set; } = null!;

    public bool IsReached => ActivitySaveData.CurMillstoneIndex >= dayIndex;

    /// <summary>The number that a child reads, from 1.</summary>
    public int DayNumber => dayIndex < UISpringPass.MAX_DAY_NUMBER ? dayIndex + 1 : dayIndex - UISpringPass.MAX_DAY_NUMBER + 1;

    public virtual void Init(Node view)
    {
        Obj = view;
        freeReward = MakePresent(view.Find("free")!, RewardOf(UISpringPass.ERewardPriorType.Free));
        vipReward = MakePresent(view.Find("vip")!, RewardOf(UISpringPass.ERewardPriorType.VIP));
        LoadDynamicData();
    }

    protected abstract PassPresent MakePresent(Node root, springPassReward2023Item reward);

    /// <summary>Shows anew what has been received.</summary>
    public void LoadDynamicData()
    {
        freeReward.LoadDynamicData();
        vipReward.LoadDynamicData();
    }

    springPassReward2023Item RewardOf(UISpringPass.ERewardPriorType track) =>
        DataManager.Instance.p_springPassReward2023!.Dict.Values.First(reward =>
            reward.rewardMillstoneIndex == dayIndex && reward.rewardPriorType == (int)track);
}
