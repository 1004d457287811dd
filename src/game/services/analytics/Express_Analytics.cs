using QuorrinWorld.Interact;

namespace QuorrinWorld.Services;

/// <summary>Counts touches in three areas of the express office, in the order of their polygons: <c>expresscounts area=areas</c>.</summary>
public class Express_Analytics : TouchAreaAnalytics
{
    const int GiftPacking = 0, PaperRobot = 1, GiftSenderRobot = 2;

    protected override void OnTouchStartHandle(TazuGesture gesture)
    {
        var area = AreaUnder(gesture);
        if (area == GiftPacking) Analytics.Express_PackGiftClickTimes();
        else if (area == PaperRobot) Analytics.Express_RobotPaperClickTimes();
        else if (area == GiftSenderRobot) Analytics.Express_RobotGiftSenderClickTimes();
    }
}
