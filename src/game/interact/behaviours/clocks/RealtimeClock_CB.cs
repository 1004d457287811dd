using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wall clock whose hands show the time of day.</summary>
[Needs("long", "short")]
public class RealtimeClock_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Ticks from one setting of all clocks to the next.</summary>
    const int VALIDATE_RATE = 60;

    const float DegreesPerMinute = 6, DegreesPerHour = 30;

    static Routine? timer;
    static int clockCount;

    protected Node minute = null!, hour = null!;

    public override void InitBehaviour()
    {
        InitNode();
        OnSceneReady(Events.SYNCRONIZE_TIME.Send);
        On(Events.SYNCRONIZE_TIME, SyncTimeHandle);
        ShareTimer();
    }

    protected virtual void InitNode() => (minute, hour) = (Find("long"), Find("short"));

    /// <summary>One timer serves all clocks, from the first that is built to the last that is disposed.</summary>
    void ShareTimer()
    {
        if (clockCount++ == 0) timer = KeepTime().StartRoutine();
        AtEnd(() =>
        {
            if (--clockCount == 0) timer?.Stop();
        });
    }

    static IEnumerator KeepTime()
    {
        while (true)
        {
            if (World.Current.Clock.Tick % VALIDATE_RATE == 0) Send(Events.SYNCRONIZE_TIME);
            yield return null;
        }
    }

    void SyncTimeHandle()
    {
        if (UnitInScene == TazuInteractManager.Instance.CurScene) SyncTime();
    }

    void SyncTime()
    {
        var now = World.Current.Clock.Calendar();
        minute.LocalAngle = -now.Minute * DegreesPerMinute;
        hour.LocalAngle = -(now.Hour % 12 + now.Minute / 60f) * DegreesPerHour;
    }
}

/// <summary>The hands of a standing clock, on its door.</summary>
[Needs("f/1/long", "f/1/short")]
public sealed class SyncRealtime_EditClock10_CB(ITazuUnit inner, int behaviourId) : RealtimeClock_CB(inner, behaviourId)
{
    protected override void InitNode() => (minute, hour) = (Find("f/1/long"), Find("f/1/short"));
}
