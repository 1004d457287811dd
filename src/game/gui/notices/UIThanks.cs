/*
 * Wires the thank-you card's buttons: five hand a channel to TazuCityManager.Share, and one closes
 * the card. UIMap.ShowNews opens the card by itself only while SeenKey is still 0. On closing, the
 * card leads on to the update window if that hasn't been seen.
 */
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>A card that thanks the family at Thanksgiving. Grown-ups can send it on.</summary>
public sealed class UIThanks : UIBase
{
    /// <summary>This preference is 1 once the card has been seen.</summary>
    internal const string SeenKey = "thanksfirst";

    TazuCityManager cityManager = null!;

    public override UIPanelID WindowID => UIPanelID.Thanks;

    protected override void InitUI()
    {
        // Set on opening rather than on closing, so the card counts as seen even if the game ends
        // while it is up.
        World.Preferences.Set(SeenKey, 1);
        cityManager = Node.Get<TazuCityManager>()!;
        Node.Find("card")!.ShowLanguage("C", "E");
        UUIEventMultListener.Get(Node.Find("tik")!).OnClick = ShowTik;
        UUIEventMultListener.Get(Node.Find("tw")!).OnClick = ShowTw;
        UUIEventMultListener.Get(Node.Find("fa")!).OnClick = ShowFa;
        UUIEventMultListener.Get(Node.Find("em")!).OnClick = ShowEm;
        UUIEventMultListener.Get(Node.Find("aa")!).OnClick = ShowAA;
        UUIEventMultListener.Get(Node.Find("close")!).OnClick = Close;
    }

    void ShowTik(Node button) => cityManager.Share("tiktok", "TikTok");

    void ShowTw(Node button) => cityManager.Share("twitter", "Twitter");

    void ShowFa(Node button) => cityManager.Share("fb", "FB");

    void ShowEm(Node button) => cityManager.Share("Instagram", "ins");

    void ShowAA(Node button) => cityManager.Share("snapchat", "snapchat");

    void Close(Node button)
    {
        GameCore.Modules.AnalyticsModule.PressShareClose();
        // UIUpdateWindow sets its key as it opens, so ShowNews, which waits for a clear map, then
        // finds it seen and doesn't open it twice.
        var (windows, hasSeenNotes) = (GameCore.Modules.GuiModule, World.Preferences.Int(UIUpdateWindow.SeenKey) != 0);
        windows.ClosePanel(WindowID);
        if (!hasSeenNotes) windows.ShowPanel(UIPanelID.UpdateWindow);
    }
}
