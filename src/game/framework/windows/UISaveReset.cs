/*
 * Shows its message as a picture chosen by language, and wipes the saved world through
 * UIReset.Wipe once the button is tapped. UIStart asks CheckIfShowResetPanel before it opens the
 * window. LoadWinData loads the picture and OnClose releases it, so the two have to stay paired.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Announces that this version can't read older saves, and wipes them.</summary>
public sealed class UISaveReset : UIBase
{
    const string SAVE_RESET_SHOWN_KEY = "save_reset_shown";
    const string ICON_LOAD_PATH = "images/ui/uisavereset/{0}";

    /// <summary>
    /// LoadWinData indexes this directly, so a further languageKey needs an entry here. For "en"
    /// the path becomes images/ui/uisavereset/10_5.png.
    /// </summary>
    static readonly Dictionary<string, string> LayoutDict = new() { ["cn"] = "10_3.png", ["en"] = "10_5.png" };

    Image tip = null!;

    public override UIPanelID WindowID => UIPanelID.SaveReset;

    /// <summary>False, because this version reads all earlier saves.</summary>
    public static bool CheckIfShowResetPanel() => false;

    protected override void InitUI()
    {
        tip = Node.Find("main/tip")!.Get<Image>()!;
        UUIEventMultListener.Get(Node.Find("main/btns/btn_confirm")!).OnClick = BtnConfirmHandle;
    }

    protected override void LoadWinData(object[] args)
    {
        var layout = LayoutDict[GameCore.Instance!.LanguageInfoCfg?.languageKey ?? "en"];
        tip.Picture = Extensions.LoadAsset<Picture>(string.Format(ICON_LOAD_PATH, layout));
        tip.SetNativeSize();
    }

    public override void OnClose()
    {
        // Has to come before the property is cleared, as that holds the reference to release.
        Extensions.Release(tip.Picture);
        tip.Picture = null;
        base.OnClose();
    }

    void BtnConfirmHandle(Node button)
    {
        World.Preferences.Set(SAVE_RESET_SHOWN_KEY, 1);
        UIReset.Wipe();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }
}
