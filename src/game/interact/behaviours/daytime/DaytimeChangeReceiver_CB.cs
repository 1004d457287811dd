namespace QuorrinWorld.Interact;

/// <summary>Base of the things that look different by day and by night.</summary>
public abstract class DaytimeChangeReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public enum EDayTimeType
    {
        None = 0,
        Day = 1,
        Night = 2,
    }

    EDayTimeType dayType;

    /// <summary>The time of day that this thing has last heard of. Setting another one changes the thing, and only this one.</summary>
    public EDayTimeType DayType
    {
        get => dayType;
        set
        {
            if (value != EDayTimeType.None && value != dayType) ChangeDayTime(value);
        }
    }

    public override void InitBehaviour()
    {
        dayType = Daytime.IsDay ? EDayTimeType.Day : EDayTimeType.Night;
        On(Events.UPDATE_DAYTIME_STATE, UpdateDayTimeState);
    }

    protected virtual void UpdateDayTimeState(int dayTime) => DayType = dayTime == Daytime.Day ? EDayTimeType.Day : EDayTimeType.Night;

    protected virtual void ChangeDayTime(EDayTimeType target) => dayType = target;
}
