using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    const string ChristmasSeenKey = "FirstChristmasPass";
    const float ChristmasDelay = 1.3f;

    static readonly UIPanelID[] Overlays = [UIPanelID.Loading, UIPanelID.UpdateWindow];

    /// <summary>Whether the child sees the town, with nothing over it. Overlays are no part of the stack.</summary>
    static bool IsUncovered =>
        GameCore.Modules.GuiModule is { CurShowPanelID: UIPanelID.Map } windows
        && Array.TrueForAll(Overlays, overlay => windows.GetExistedPanel(overlay) == null);

    /// <summary>Windows that open by themselves over the first map of a launch: each only once in a lifetime, one after another.</summary>
    IEnumerator ShowNews()
    {
        yield return Wait.Until(() => IsUncovered);
        GameCore.Instance!.shownews = false;
        var now = World.Clock.Calendar();
        if (Campaigns.AsksForVotes(now)) yield return ShowOnce(UIPanelID.Vote, UIVote.SeenKey);
        if (Campaigns.SaysThanks(now))
        {
            yield return ShowOnce(UIPanelID.Thanks, UIThanks.SeenKey);
            yield return ShowOnce(UIPanelID.UpdateWindow, UIUpdateWindow.SeenKey);
        }
        var saved = TazuActivityManager.Instance.ActivitySaveProfile;
        var hasChristmasPass = saved.GetActivitySaveDataById(UIChristmas.RELATED_ACTIVITY_ID) != null;
        if (Campaigns.ShowsWhatIsNew(now) && hasChristmasPass) yield return WaitChrismas();
    }

    IEnumerator ShowOnce(UIPanelID window, string seenKey)
    {
        yield return Wait.Until(() => IsUncovered);
        if (World.Preferences.Int(seenKey) == 0) GameCore.Modules.GuiModule.ShowPanel(window);
    }

    /// <summary>The Christmas pass opens twice: unseen in each launch, to begin the pass, and once for the child.</summary>
    IEnumerator WaitChrismas()
    {
        yield return Wait.Until(() => IsUncovered);
        var windows = GameCore.Modules.GuiModule;
        if (GameCore.Instance!.firstchri) windows.ShowPanel(UIPanelID.ChristmasPass);
        yield return Wait.Seconds(ChristmasDelay);
        yield return Wait.Until(() => IsUncovered);
        if (World.Preferences.Int(ChristmasSeenKey) != 0) yield break;
        World.Preferences.Set(ChristmasSeenKey, 1);
        windows.ShowPanel(UIPanelID.ChristmasPass);
    }
}
