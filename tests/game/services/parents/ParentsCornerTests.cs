using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class ParentsCornerTests : GrownUpsTest
{
    const string Pages = "privacy-page = https://a.example/en\nprivacy-page-chinese = https://a.example/cn";

    static Node Settings => Title.Find("settings/btn_settings")!;

    static Node Menu => Title.Find("settings/menu")!;

    Node? Corner => World.Find<ForParents>()?.Node;

    [Theory]
    [InlineData("en", "", "It collects nothing", "shows no ads and makes no connection")]
    [InlineData("zh", "", "不收集任何信息", "不会连接互联网")]
    [InlineData("en", "votes = https://a.example", "It collects nothing", "publisher's server")]
    [InlineData("en", "promotion-server = https://a.example", "It collects nothing", "may advertise")]
    [InlineData("zh", "loading-promotion-server = https://a.example", "不收集任何信息", "其他游戏的广告")]
    public void The_corner_tells_the_truth_about_this_copy(string language, string addresses, string promise, string connection)
    {
        ShowTitle(addresses, language);
        Tap(Settings);
        Tap(Menu.Find("btn_contact"));
        var said = string.Join('\n', Corner!.GetAllBelow<Label>().Select(label => label.Text));
        Assert.All([promise, connection, Folder], words => Assert.Contains(words, said));
        if (addresses != "") Assert.DoesNotMatch("no ads|没有广告", said);
        Assert.NotEqual(Corner.Find("main/privacy/online")!.Active, Corner.Find("main/privacy/offline")!.Active);

        Tap(Corner.Find("main/btn_home"));
        Assert.Null(Corner);
    }

    [Theory]
    [InlineData("br/btn_privacy", "en", "", null)]
    [InlineData("br/btn_privacy", "en", Pages, "https://a.example/en")]
    [InlineData("br/btn_privacy", "zh", Pages, "https://a.example/cn")]
    [InlineData("settings/menu/btn_privacy", "en", "", null)]
    [InlineData("settings/menu/btn_privacy", "en", Pages, "https://a.example/en")]
    [InlineData("settings/menu/btn_privacy", "en", "privacy-site = https://b.example/",
        "https://b.example/privacy/tazu-privacy.html#app=Quorrin%20World")]
    public void A_privacy_button_opens_its_page_behind_the_gate_or_else_the_corner(
        string button, string language, string addresses, string? page)
    {
        ShowTitle(addresses, language);
        Assert.Equal(language == "en", Title.Find("br/btn_privacy")!.Get<Image>()!.Picture!.Address.EndsWith("/privacy_en"));
        Tap(Settings);
        Tap(Title.Find(button));
        if (page != null) PassGate();
        Assert.Equal((page, page == null), (Browsed.SingleOrDefault(), Corner != null));
    }

    [Fact]
    public void The_menu_closes_by_its_button_and_by_a_tap_outside_but_not_by_one_inside()
    {
        ShowTitle();
        Tap(Settings);
        Tap(Settings);
        Assert.False(Menu.Active);

        Tap(OnScreen(Settings));
        Tap(Settings);    // at once
        Assert.False(Menu.Active);

        Tap(Settings);
        Tap((OnScreen(Menu.Find("btn_contact")!) + OnScreen(Menu.Find("btn_privacy")!)) / 2);
        Assert.True(Menu.Active);
        Tap(new Vector2(500, 900));
        Assert.False(Menu.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_menu_offers_privacy_options_only_where_they_are_required(bool isRequired)
    {
        ShowTitle();
        UMPController.Instance.PrivacyOptionRequired = isRequired;
        Tap(Settings);
        Assert.Equal(isRequired, Menu.Find("btn_option")!.ActiveInTree);
    }

    [Theory]
    [InlineData(SettingUI.ExpandDirection.Up, 0, 1)]
    [InlineData(SettingUI.ExpandDirection.Down, 0, -1)]
    [InlineData(SettingUI.ExpandDirection.Left, -1, 0)]
    [InlineData(SettingUI.ExpandDirection.Right, 1, 0)]
    public void The_menu_opens_in_any_direction_with_upright_buttons(SettingUI.ExpandDirection direction, float x, float y)
    {
        ShowTitle();
        Tap(Settings);
        World.Find<SettingUI>()!.ChangeDirection(direction);
        var button = Menu.Find("btn_privacy")!;
        Assert.True(Vector2.Distance(new(x, y), Vector2.Normalize(OnScreen(button) - OnScreen(Settings))) < 0.01);
        Assert.Equal(0, button.Angle % 360);
    }

    [Theory]
    [InlineData("en")]
    [InlineData("zh")]
    public void Layout_components_follow_the_systems_language(string language)
    {
        Draw("chinese", """<rect width="40" height="20"/>""");
        Draw("english", """<rect width="90" height="20"/>""");
        Write("panel.tree", "panel rect\n  only rect zhonly\n  picture rect draw=chinese exlocale en=english");
        GameStart.AddWords();
        Build();
        World.Language = language;
        var panel = World.Assets.Instantiate("panel")!;
        Ticks(1);

        var image = panel.Find("picture")!.Get<Image>()!;
        Assert.Equal(language == "zh", panel.Find("only")!.Active);
        Assert.Equal(language == "en", image.Picture!.Size.X >= 90);
        Assert.Equal(image.Picture.Size, image.Node.Get<RectTransform>()!.Size);
    }
}
