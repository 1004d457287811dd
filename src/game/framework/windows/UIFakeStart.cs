using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The title again, over the map: its button leads back there.</summary>
public sealed class UIFakeStart : UITitle
{
    public override UIPanelID WindowID => UIPanelID.FakeStart;

    protected override IEnumerator ShowTitle()
    {
        yield return ShowLetters();
        yield return ShowStartButton();
    }

    protected override void BtnStartHandle(Node button) => GameCore.Modules.GuiModule.ClosePanel(WindowID);
}
