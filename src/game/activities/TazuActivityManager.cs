using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Interact;

/// <summary>
/// Finds out which seasonal activities there are, and keeps current whether each takes place now. The title waits for a server's answer.
/// </summary>
public sealed partial class TazuActivityManager : Singleton<TazuActivityManager>
{
    const string ScheduleRequest = "/cpv2/activities?r=0";

    /// <summary>Seconds after which a run whose request has failed goes on without activities.</summary>
    const float FailureDelay = 1;

    Routine? running;

    /// <summary>What the schedule says, by the activities' names there.</summary>
    public Dictionary<string, ActivityServerData> ServerActDict { get; private set; } = [];

    /// <summary>The activities of this run, by activity row. Empty until the schedule is known.</summary>
    public Dictionary<int, AbsTazuActivity> ActitvitiesDict { get; } = [];

    /// <summary>The saved progress, with a record for each activity of this run. A new profile ends the one before.</summary>
    public TazuActivityProfile ActivitySaveProfile
    {
        get;
        set
        {
            if (value != field) field.Dispose();
            field = value;
            foreach (var activity in ActitvitiesDict.Keys) KeepRecordOf(activity);
        }
    } = new();

    /// <summary>The local time for which the activities' states were found.</summary>
    public DateTime CurTimer { get; private set; }

    /// <summary>Whether the schedule is known, or it is certain that this run has none. The start button waits for it.</summary>
    public bool IfActivityLoaded { get; private set; }

    /// <summary>Call this once, when the saved progress has been read. Without a server the activities are there when it returns.</summary>
    public void Init() => running = World.Current.Routines.Start(KeepActivitiesCurrent());

    public override void Dispose()
    {
        running?.Stop();
        running = null;
        foreach (var activity in ActitvitiesDict.Values) activity.Dispose();
        ActivitySaveProfile.Dispose();
    }

    IEnumerator KeepActivitiesCurrent()
    {
        try
        {
            if (WebAddresses.Activities is "") Begin(OwnSchedule());
            else yield return AskServer();
        }
        finally
        {
            IfActivityLoaded = true;    // also after a fault, or the title would stay without buttons
        }

        while (true)
        {
            CurTimer = World.Current.Clock.Calendar();
            foreach (var activity in ActitvitiesDict.Values)
            {
                activity.ServerActData.Repeat(CurTimer);
                activity.UpdateActivityStateByTime(CurTimer);
            }
            yield return null;
        }
    }

    IEnumerator AskServer()
    {
        WebAnswer? answer = null;
        World.Current.Web.Get(WebAddresses.On(WebAddresses.Activities, ScheduleRequest), arrived => answer = arrived);
        yield return Wait.Until(() => answer != null);
        if (answer!.IsOk)
        {
            Begin(ReadSchedule(answer.Text));
            yield break;
        }
        Log.Error($"there are no activities: {answer.Error}");
        yield return Wait.RealSeconds(FailureDelay);
    }

    void Begin(Dictionary<string, ActivityServerData> schedule)
    {
        ServerActDict = schedule;
        foreach (var (name, times) in schedule)
        {
            // A server may list activities that only a newer version of the game has
            var row = DataManager.Instance.p_tazuActivity?.Dict.Values.FirstOrDefault(row => row.actServerId == name);
            if (row == null || TazuActivityAttribute.Of(row) is not { } classes) continue;
            var activity = (AbsTazuActivity)Activator.CreateInstance(classes.ActivityType, name, times, row)!;
            ActitvitiesDict[row.id] = activity;
            KeepRecordOf(row.id);
            activity.InitAcitity();
        }
    }

    void KeepRecordOf(int activity)
    {
        if (ActivitySaveProfile.GetActivitySaveDataById(activity) == null) ActivitySaveProfile.GenNewActivitySaveDataById(activity);
    }
}
