using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The saved progress of one activity. Whoever checks a save constructs records too, so a constructor touches nothing outside the
/// record: listeners start when the record gets its activity, and end in <see cref="IDisposable.Dispose"/>.
/// </summary>
public interface IActivitySaveData : IDisposable
{
    void SetActivityCfgId(int id);
}

/// <summary>Remembers when the child has begun an activity.</summary>
public abstract class AbsActivitySaveData : IActivitySaveData
{
    public int ActivityCfgId { get; private set; }

    /// <summary>By the clock of the child's device; the earliest date that there is until the child begins.</summary>
    public DateTime UserBeginTime { get; set; }

    internal bool HasBegun => UserBeginTime != DateTime.MinValue;

    protected Listeners Listeners { get; }

    protected AbsActivitySaveData() => Listeners = new Listeners(this);

    public void SetActivityCfgId(int id)
    {
        RemoveEvent();
        ActivityCfgId = id;
        AddEvent();
    }

    protected virtual void AddEvent() => Listeners.On(Events.USER_BEGIN_TAZUACTIVITY, UserBeginActivityHandle);

    protected virtual void RemoveEvent() => Listeners.End();

    /// <summary>The windows say this each time they are shown; only the first time counts.</summary>
    protected virtual void UserBeginActivityHandle(int activityId)
    {
        if (activityId != ActivityCfgId || HasBegun) return;
        UserBeginTime = DateTime.SpecifyKind(World.Current.Clock.Calendar(), DateTimeKind.Local);
        TazuInteractUtils.Instance.SaveActivityData();
    }

    public virtual void Dispose()
    {
        RemoveEvent();
        GC.SuppressFinalize(this);
    }
}
