using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The view from a window: its day picture fades into its night picture, and back.</summary>
[Needs(DAY_NODE_NAME, NIGHT_NODE_NAME)]
public sealed class ChangeTimeSpriteReceiver_CB(ITazuUnit inner, int behaviourId) : DaytimeChangeReceiver_CB(inner, behaviourId)
{
    public const string DAY_NODE_NAME = "day", NIGHT_NODE_NAME = "night";

    Node daynode = null!, nightnode = null!;
    DayNightPictures pictures = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        (daynode, nightnode) = (Find(DAY_NODE_NAME), Find(NIGHT_NODE_NAME));
        pictures = new DayNightPictures(daynode, nightnode);
        pictures.Show(Daytime.IsDay);
        KeepOnly(Daytime.IsDay);
    }

    protected override void ChangeDayTime(EDayTimeType target)
    {
        base.ChangeDayTime(target);
        var isDay = target == EDayTimeType.Day;
        daynode.Active = nightnode.Active = true;
        pictures.FadeTo(isDay).OnComplete(() => KeepOnly(isDay));
    }

    void KeepOnly(bool isDay) => (daynode.Active, nightnode.Active) = (isDay, !isDay);
}
