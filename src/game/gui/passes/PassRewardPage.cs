using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What a reward window is opened with.</summary>
/// <param name="springPassRewardId">Row of the reward that was received.</param>
public readonly record struct DSpringPassReward(int springPassRewardId);

/// <summary>
/// The robot mother of the express office shows what she has in her tummy. Then a button leads to where the present is found, and a tap
/// anywhere else closes the page.
/// </summary>
public abstract class PassRewardPage(UIPanelID passWindow) : UIBase
{
    const float GrowSeconds = 0.2f;
    const string ExpressOffice = "30_express", SnailHouse = "26_cutie";

    Node btn_enter = null!;
    bool isRevealed;

    public DSpringPassReward WinData { get; private set; }

    protected springPassReward2023Item sprewardCfg { get; private set; } = null!;

    protected Node rts_gift { get; private set; } = null!;

    /// <summary>Whether the present is furniture, and not delivered by the robots.</summary>
    protected abstract bool IsFurniture { get; }

    protected override void InitUI()
    {
        rts_gift = Node.Find("panel/gift")!;
        btn_enter = Node.Find("panel/btn_enter")!;
        UUIEventMultListener.Get(Node).OnClick = OnClickMainHandle;
        UUIEventMultListener.Get(btn_enter).OnClick = OnClickEnterBtnHandle;
    }

    protected override void LoadWinData(object[] args)
    {
        WinData = (DSpringPassReward)args[0];
        LoadConfigData();
        Node.Run(ShowGift());
    }

    void LoadConfigData() => sprewardCfg = DataManager.Instance.GetSpringPassReward2023ItemByID(WinData.springPassRewardId)!;

    IEnumerator ShowGift()
    {
        LoadRewardInfo();
        yield return rts_gift.ScaleTo(1, GrowSeconds).SetEase(Ease.Linear);
        yield return Reveal();
        btn_enter.Active = true;
        isRevealed = true;
    }

    /// <summary>Puts the present into the tummy.</summary>
    protected abstract void LoadRewardInfo();

    protected void ShowPicture(Image image, string path)
    {
        image.Picture = Extensions.LoadAsset<Picture>(string.Format(path, sprewardCfg.rewardIconPath));
        image.SetNativeSize();
    }

    /// <summary>Lets the child look at the present before anything can be tapped.</summary>
    protected abstract IEnumerator Reveal();

    void OnClickMainHandle(Node page)
    {
        if (isRevealed) GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    void OnClickEnterBtnHandle(Node button)
    {
        if (!isRevealed) return;
        var windows = GameCore.Modules.GuiModule;
        var town = windows.GetExistedPanel(UIPanelID.Map) as UIMap;
        var house = town?.mapController?.FindBuilding(IsFurniture ? SnailHouse : ExpressOffice);
        windows.ClosePanel(passWindow);
        windows.ClosePanel(WindowID);
        house?.TriggerItemHandle(house.SceneId, default);
    }
}
