using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A pass: presents that a child takes, a day's worth at a time. Counts the days since the child has begun, and has the presents
/// handed out as gifts.
/// </summary>
public sealed class ContinusGamePassActivity(string actServerId, TazuActivityManager.ActivityServerData serverDat, tazuActivityItem actCfg)
    : AbsTazuActivity(actServerId, serverDat, actCfg)
{
    /// <summary>Seconds from one look at the calendar to the next.</summary>
    const float TimerUpdateDuration = 2;

    const int None = -1;

    Listeners? listeners;
    Routine? countdown;

    /// <summary>The days that were announced last, of <see cref="counted"/>.</summary>
    int preTimeDelta = None;

    /// <summary>The child's progress. The wipe of the world puts an empty record in its place.</summary>
    AbsActivitySaveData? counted;

    public override ETazuActivityType ActivityType => ETazuActivityType.ContinusGamePass;

    AbsActivitySaveData? Progress =>
        TazuActivityManager.Instance.ActivitySaveProfile.GetActivitySaveDataById(ActivityCfg.id) as AbsActivitySaveData;

    /// <summary>The reward that was asked for last.</summary>
    public springPassReward2023Item? CurHandlingProfit { get; private set; }

    /// <summary>Whole days between two dates, whichever is the earlier and whatever the time of day.</summary>
    public static int GetDeltaByDate(DateTime time1, DateTime time2) => Math.Abs((time1.Date - time2.Date).Days);

    public override void InitAcitity()
    {
        base.InitAcitity();
        countdown = World.Current.Routines.Start(CountDays());
    }

    public override void Dispose()
    {
        countdown?.Stop();
        base.Dispose();
    }

    protected override void AddEvent()
    {
        listeners = new Listeners(this);
        listeners.On(Events.TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT, TryReceiveProfitHandle);
        listeners.On(Events.COMMON_GIFT_DISPATCH_FINISH, GiftHandleFinishHandle);
    }

    protected override void RemoveEvent() => listeners?.End();

    IEnumerator CountDays()
    {
        while (true)
        {
            AnnounceDay();
            var next = World.Current.Clock.Real + TimerUpdateDuration;
            while (World.Current.Clock.Real < next) yield return null;    // yielding a Wait would allocate each time
        }
    }

    void AnnounceDay()
    {
        var record = Progress;
        if (record != counted) (counted, preTimeDelta) = (record, None);
        if (record is not { HasBegun: true }) return;

        var days = GetDeltaByDate(record.UserBeginTime, World.Current.Clock.Calendar());
        if (days == preTimeDelta) return;
        preTimeDelta = days;
        Events.UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX.Send(new(ActivityCfg.id, days));
    }

    void TryReceiveProfitHandle(int activityId, int rewardId)
    {
        if (activityId != ActivityCfg.id) return;
        if (DataManager.Instance.GetSpringPassReward2023ItemByID(rewardId) is not { } reward) return;
        CurHandlingProfit = reward;

        // The gift and the mark that it was taken go into one set of files, so a power cut loses both or neither
        TazuInteractUtils.Instance.SaveTogether(() => Events.TRY_RECEIVE_COMMON_GIFT.Send(reward.relatedGiftId));
    }

    /// <summary>A gift that the child has already counts as taken too: gifts outlive the wipe of a world, the marks don't.</summary>
    void GiftHandleFinishHandle(int giftId, EGiftHandleCode code)
    {
        if (CurHandlingProfit is not { } reward || reward.relatedGiftId != giftId) return;
        CountInAnalytics(giftId);
        Events.CONTINUSGAMEPASS_RECEIVE_PROFIT.Send(new(ActivityCfg.id, reward.id));
        Events.CONTINUS_GAMEPASS_ACTIVITY_PROFIT_RECEIVED.Send(reward.id);
    }

    static void CountInAnalytics(int giftId)
    {
        const int FreeDays = 14;
        var number = giftId % 100;
        var analytics = GameCore.Modules.AnalyticsModule;
        if (number > FreeDays) analytics.PassVipDay(number - FreeDays);
        else analytics.PassFreeDay(number);
    }
}
