namespace QuorrinWorld.Interact;

/// <summary>A note that a child can carry about. A short tap shows in large what is drawn on it.</summary>
public sealed class TazuDraggerClickPaper(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    [Sound] const int Unfolds = 3309;

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        if (!CheckClick(gesture)) return;
        Analytics.Express_ClockPaper();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.HalloweenHint);
        PlaySound(Unfolds);
    }
}
