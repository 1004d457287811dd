using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The title's settings button and the menu that it opens: the parents' corner, the privacy page, the privacy options.</summary>
public sealed class SettingUI : Panel
{
    const string PrivacyPath = "/privacy/tazu-privacy.html";
    const string ProductName = "Quorrin World";

    ForParents? contactView;

    public enum ExpandDirection
    {
        Up = 0,
        Down = 1,
        Left = 2,
        Right = 3,
    }

    public ExpandDirection expandDirection { get; private set; }

    /// <summary>The page on the publisher's privacy site; without such a site, the page of the title's privacy button.</summary>
    static string PRIVACY => WebAddresses.PrivacySite is ""
        ? WebAddresses.LocalPrivacyPage
        : WebAddresses.On(WebAddresses.PrivacySite, PrivacyPath + "#app=" + Uri.EscapeDataString(ProductName));

    Button btnSetting => Part<Button>("btn_settings");

    Button btnContact => Part<Button>("menu/btn_contact");

    Button btnPrivacy => Part<Button>("menu/btn_privacy");

    Button btnOption => Part<Button>("menu/btn_option");

    Node menuObj => Part("menu");

    public override void Read(Settings settings) => expandDirection = settings.Choice("expand", ExpandDirection.Down);

    public void ChangeDirection(ExpandDirection direction)
    {
        expandDirection = direction;
        menuObj.LocalAngle = direction switch
        {
            ExpandDirection.Up => 180,
            ExpandDirection.Left => -90,
            ExpandDirection.Right => 90,
            _ => 0,
        };
        UpdateChild();
    }

    /// <summary>Turns the menu's buttons back, so that they stay upright.</summary>
    public void UpdateChild()
    {
        foreach (var button in menuObj.Children) button.LocalAngle = -((menuObj.LocalAngle + 360) % 360);
    }

    protected override void Start()
    {
        Log.Info(ProductName);
        Wire(btnSetting, "设置按钮的点击次数", ToggleMenu);
        Wire(btnContact, "联系我们按钮的点击次数", ShowContact);
        Wire(btnPrivacy, "隐私政策按钮的点击次数", () => Links.OpenOrShowCorner(PRIVACY));
        Wire(btnOption, "隐私选项按钮的点击次数", () => UMPController.Instance.ShowPrivacyOptionsForm());
        ChangeDirection(expandDirection);
    }

    protected override void OnLive()
    {
        base.OnLive();
        World.Pointers.Pressed += CloseUnlessInside;
    }

    protected override void OnRest()
    {
        base.OnRest();
        World.Pointers.Pressed -= CloseUnlessInside;
    }

    static void Wire(Button button, string evtName, Action handle) => OnClick(button, () =>
    {
        CPNSData.LogEvent(evtName);
        handle();
    });

    void ToggleMenu()
    {
        btnOption.Node.Active = UMPController.Instance.PrivacyOptionRequired;
        menuObj.Active = !menuObj.Active;
    }

    void ShowContact()
    {
        contactView ??= Overlay.Place<ForParents>(ForParents.Address, Node.Parent!);
        contactView?.Show();
    }

    /// <summary>The settings button counts as inside, or its press would close the menu and its click open it again.</summary>
    void CloseUnlessInside(Vector2 screenPosition)
    {
        if (!menuObj.Active) return;
        var isInside = World.Pointers.Under(screenPosition).Exists(hit => hit.GetAbove<SettingUI>() == this);
        if (!isInside) menuObj.Active = false;
    }
}
