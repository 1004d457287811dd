using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The picture on the note, as large as the screen. A tap anywhere folds it up again.</summary>
public sealed class UIHalloweenHint : UIBase
{
    [Sound] const int FoldsUp = 3306;

    public override UIPanelID WindowID => UIPanelID.HalloweenHint;

    protected override void InitUI() => UUIEventMultListener.Get(Node).OnClick = BtnBackHandle;

    void BtnBackHandle(Node button)
    {
        Extensions.PlaySound(FoldsUp);
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }
}
