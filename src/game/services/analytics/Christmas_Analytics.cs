using QuorrinWorld.Interact;

namespace QuorrinWorld.Services;

/// <summary>Counts fed reindeer, taps on Santa's bags and the snowman, and photos with Santa: <c>christmascounts</c>.</summary>
public sealed class Christmas_Analytics : SceneAnalytics
{
    const int SnowmanUid = 37042, CameraUid = 37147;

    static readonly int[] ReindeerUids = [37034, 37035, 37036, 37264];
    static readonly int[] bigBagUnitIds = [37226, 37227, 37228];

    public override void AddEvent()
    {
        Listeners.On(Events.EAT_COMMON_FOOD, CountFeeding);
        Listeners.On(Events.TRIGGER_EVENT_DOOR_STATE, CountBag);
        Listeners.On(Events.TRIGGER_DBIDLE_RANDOMANIM_EVENT, CountSnowman);
        Listeners.On(Events.TRIGGER_CAMERA_PHOTOGRAPH_EVENT, CountPhoto);
    }

    static void CountFeeding(TazuIndex eater)
    {
        if (ReindeerUids.Contains(eater.Uid)) Analytics.Xmas_FeedReindeerTimes();
    }

    static void CountBag(int door, ESwitchState _)
    {
        if (TazuInteractManager.Instance.TazuSceneDict.Count == 0) return;    // a bag that is being built says whether it is open
        if (bigBagUnitIds.Contains(door)) Analytics.Xmas_SantaBagClickTimes();
    }

    static void CountSnowman(TazuIndex unit)
    {
        if (unit.Uid == SnowmanUid) Analytics.Xmas_SnowmanClickTimes();
    }

    static void CountPhoto(TazuIndex camera)
    {
        if (camera.Uid == CameraUid) Analytics.Xmas_PhotographTimes();
    }
}
