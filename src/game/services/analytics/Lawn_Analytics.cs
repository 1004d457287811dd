/*
 * Reports to Analytics from four event handlers, which the base class has AddEvent subscribe when
 * the component goes live and ends when it rests. Each handler first compares the uid of the
 * event's item with the fixed ones below, so the same action on another item counts nothing.
 */
using QuorrinWorld.Interact;

namespace QuorrinWorld.Services;

/// <summary>Counts photos, the photo frame's buttons, popped balloons and slices of the wedding cake: <c>lawncounts</c>.</summary>
public sealed class Lawn_Analytics : SceneAnalytics
{
    const int CameraUid = 28173, FrameUid = 28048, BigCakeUid = 28149;

    static readonly int[] ValidBalloonUids = [28028, 28167];

    /// <summary>
    /// Keyed by the name that the frame's event carries. A name without an entry, such as "g", is
    /// ignored by the lookup in CountFrameButton.
    /// </summary>
    static readonly Dictionary<string, Action> FrameActDict = new()
    {
        ["b"] = () => Analytics.Lawn_BlueBtnTriggerTimes(),
        ["r"] = () => Analytics.Lawn_RedBtnTriggerTimes(),
        ["y"] = () => Analytics.Lawn_YellowBtnTriggerTimes(),
    };

    public override void AddEvent()
    {
        Listeners.On(Events.TRIGGER_CAMERA_PHOTOGRAPH_EVENT, CountPhoto);
        Listeners.On(Events.TRIGGER_LAWN_FRAME_BTN, CountFrameButton);
        Listeners.On(Events.TRIGGER_BALLOON_SUCCESS, CountBalloon);
        Listeners.On(Events.GENAREA_CREATE_ITEM_SUCCESS, CountCake);
    }

    static void CountPhoto(TazuIndex camera)
    {
        if (camera.Uid == CameraUid) Analytics.Lawn_CameraTriggerTimes();
    }

    static void CountFrameButton(TazuIndex frame, string button)
    {
        if (frame.Uid == FrameUid && FrameActDict.TryGetValue(button, out var count)) count();
    }

    static void CountBalloon(TazuIndex balloon)
    {
        if (ValidBalloonUids.Contains(balloon.Uid)) Analytics.Lawn_TriggerBalloonTimes();
    }

    /// <summary>
    /// Only the first item decides: the second is discarded, so it doesn't matter what came of the
    /// cake.
    /// </summary>
    static void CountCake(TazuIndex source, TazuIndex _)
    {
        if (source.Uid == BigCakeUid) Analytics.Lawn_BigCakeTriggerTimes();
    }
}
