namespace QuorrinWorld.Interact;

/// <summary>How far a child has come with a pass, and what it has taken.</summary>
public sealed class ContinusGamePassActivitySaveData : AbsActivitySaveData
{
    /// <summary>Both passes share one row of milestones: 0 to 13 are open from the first day on, then one opens each day.</summary>
    const int MilestoneOfFirstDay = 14;

    /// <summary>Rewards up to this milestone can be taken. None can before the child has begun.</summary>
    public int CurMillstoneIndex = -1;

    /// <summary>The rewards that the child has taken, in that order.</summary>
    public List<int> ReceivedReward = [];

    /// <summary>0 on the day on which the child has begun.</summary>
    internal int DaysSinceBeginning => CurMillstoneIndex - MilestoneOfFirstDay;

    protected override void AddEvent()
    {
        base.AddEvent();
        Listeners.On(Events.UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX, UpdateMilestoneIndexHandle);
        Listeners.On(Events.CONTINUSGAMEPASS_RECEIVE_PROFIT, ReceiveActivityProfitHandle);
    }

    protected override void UserBeginActivityHandle(int activityId)
    {
        // The window that has opened shows at once what can be taken, before the activity counts the days again
        if (activityId == ActivityCfgId && !HasBegun) CurMillstoneIndex = MilestoneOfFirstDay;
        base.UserBeginActivityHandle(activityId);
    }

    void UpdateMilestoneIndexHandle(int activityId, int days)
    {
        if (activityId != ActivityCfgId || CurMillstoneIndex == MilestoneOfFirstDay + days) return;
        CurMillstoneIndex = MilestoneOfFirstDay + days;
        TazuInteractUtils.Instance.SaveActivityData();
    }

    void ReceiveActivityProfitHandle(int activityId, int rewardId)
    {
        if (activityId != ActivityCfgId) return;
        if (!ReceivedReward.Contains(rewardId)) ReceivedReward.Add(rewardId);
        TazuInteractUtils.Instance.SaveActivityData();
    }
}
