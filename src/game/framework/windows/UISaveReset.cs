using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>Tells that this version can't read older worlds, and that everything begins anew.</summary>
public sealed class UISaveReset : UIBase
{
    const string SAVE_RESET_SHOWN_KEY = "save_reset_shown";

    public override UIPanelID WindowID => UIPanelID.SaveReset;

    /// <summary>This version can read them all.</summary>
    public static bool CheckIfShowResetPanel() => false;

    public override void OnInit() => UUIEventMultListener.Get(Node.Find("main/btns/btn_confirm")!).OnClick = BtnConfirmHandle;

    void BtnConfirmHandle(Node button)
    {
        World.Preferences.Set(SAVE_RESET_SHOWN_KEY, 1);
        TazuInteractUtils.Instance.ClearLocalDirty();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }
}
