using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Whether an activity takes place now, by the clock of the child's device.</summary>
public enum EActivityValidState
{
    Invalid = 0,
    NotStart = 1,
    Valid = 2,
    Expired = 3,
}

/// <summary>Whether an activity has something left to give.</summary>
public enum EActivityProfitState
{
    Invalid = 0,
    CanClaim = 1,
    AllClaimed = 2,
    NoAvaiableCanClaim = 3,
}

/// <summary>Something that the schedule lists, such as a pass with a present a day.</summary>
public interface ITazuActivity
{
    EActivityProfitState ProfitType { get; }

    ETazuActivityType ActivityType { get; }

    EActivityValidState ValidState { get; }

    tazuActivityItem ActivityCfg { get; }

    void InitAcitity();

    void UpdateActivityStateByTime(DateTime curTime);
}

/// <param name="actServerId">The name under which the schedule lists the activity.</param>
public abstract class AbsTazuActivity(string actServerId, TazuActivityManager.ActivityServerData serverDat, tazuActivityItem actCfg)
    : ITazuActivity, IDisposable
{
    public string ActServerId { get; } = actServerId;

    public TazuActivityManager.ActivityServerData ServerActData { get; } = serverDat;

    /// <summary>No activity so far says what it has left.</summary>
    public virtual EActivityProfitState ProfitType => EActivityProfitState.Invalid;

    public virtual EActivityValidState ValidState { get; private set; }

    public virtual tazuActivityItem ActivityCfg { get; } = actCfg;

    public abstract ETazuActivityType ActivityType { get; }

    public virtual void Dispose()
    {
        RemoveEvent();
        GC.SuppressFinalize(this);
    }

    public virtual void InitAcitity() => AddEvent();

    public virtual void UpdateActivityStateByTime(DateTime curTime) => ValidState =
        curTime < ServerActData.startTime ? EActivityValidState.NotStart
        : curTime > ServerActData.lastStartTime ? EActivityValidState.Expired
        : EActivityValidState.Valid;

    protected virtual void AddEvent() { }

    protected virtual void RemoveEvent() { }
}
