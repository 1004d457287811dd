using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class StartPageTests : PromotionTest
{
    const string ConfigPath = "/cpv2/config";

    string WholeDocument => $$"""
        { "baseUrl": "{{IconFolder}}", "hoticon": "12.png", "rec": {{Game(11)}}, "newGame": {{Game(1)}}, "feature": {{Game(2)}},
          "games": {{Games(10)}}, "reclist": [2, 0], "list": [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], "detailList": "is replaced" }
        """;

    Node? Detail => World.Find<CPDetail>()?.Node;

    static Node Page => Title.Find("promotion")!;

    IEnumerable<string> Counted => Logged.Where(line => line.StartsWith("Log:")).Select(line => line["Log:".Length..]);

    [Fact]
    public void The_title_shows_what_the_server_names_and_each_tap_leads_through_the_gate_to_its_game()
    {
        ShowPromotion(WholeDocument);
        var row = Page.Find("games/list")!.Children;
        Node[] shown = [Detail!.Find("content/new_game")!, Detail.Find("content/featured")!, Detail.Find("content/games/list")!.Children[1],
            Page.Find("btn_featured")!, .. row, Page.Find("btn_hot")!];
        Await(() => shown.All(node => IconOf(node) != null));
        Assert.Equal(["1.png", "2.png", "2.png", "11.png", "3.png", "1.png", "12.png"], shown.Select(IconOf));
        Assert.Matches(@"^/cpv2/config\?id=quorrinworld&p=ios&r=0\.\d+$", Server.Requests.First());
        Assert.Distinct(IconRequests);

        foreach (var node in shown[..^1])
        {
            if (node == shown[3]) Tap(Detail.Find("content/btn_close"));
            Tap(node);
            PassGate();
        }
        Assert.Equal(new[] { 1, 2, 2, 11, 3, 1 }.Select(number => $"https://store.example/games.no{number}"), Browsed);

        Assert.Null(Detail);
        Tap(Page.Find("btn_hot"));
        Assert.Equal(10, Detail!.Find("content/games/list")!.Children.Count);
        string[] counted =
        [
            "更新位置的点击次数", "热门推荐的点击次数", "内推荐2位置的点击次数", "热门推荐按钮点击次数",
            "外推荐1位置的点击次数", "外推荐2位置的点击次数", "弹窗推荐按钮点击次数",
        ];
        Assert.Equal(counted, Counted);
    }

    [Fact]
    public void Far_items_load_when_the_list_is_scrolled_and_only_the_first_seven_are_counted()
    {
        ShowPromotion(WholeDocument);
        var items = Detail!.Find("content/games/list")!.Children;
        Await(() => IconOf(items[4]) != null && IconOf(Page.Find("btn_hot")!) != null);
        Ticks(60);
        Assert.DoesNotContain("10.png", IconRequests);

        var middle = OnScreen(items[4]);
        new Finger(World).Press(middle).Move(middle - new Vector2(50, 0)).Move(middle - new Vector2(1300, 0)).LetGo();
        Await(() => items.All(item => IconOf(item) != null));
        Ticks(180);
        foreach (var item in (Node[])[items[6], items[7]])
        {
            Tap(item);
            PassGate();
        }
        Assert.Equal(["内推荐7位置的点击次数"], Counted);
        Assert.Equal(2, Browsed.Count);
    }

    [Fact]
    public void A_tile_that_is_missing_or_leads_nowhere_is_left_out()
    {
        ShowPromotion($$"""
            { "baseUrl": "{{IconFolder}}", "feature": {{Game(2)}}, "rec": { "icon": "1.png", "link": "file:///etc/passwd" },
              "games": [null, { "icon": "3.png" }, {{Game(4)}}], "reclist": [0, 1, 2] }
            """);
        Assert.Equal((false, true), (Detail!.Find("content/new_game")!.Active, Detail.Find("content/featured")!.Active));
        Assert.Equal((false, true), (Page.Find("btn_featured")!.Active, Page.Find("btn_hot")!.Active));
        Assert.Equal([false, false, true], Page.Find("games/list")!.Children.Select(item => item.Active));
    }

    [Fact]
    public void A_button_whose_icon_fails_stays_hidden_and_a_tile_keeps_its_own_picture()
    {
        Server.Serve("/icons/1.png", "rubbish");
        Server.Serve("/icons/11.png", "rubbish");
        ShowPromotion(WholeDocument);
        Fetch(IconFolder + "1.png");
        Fetch(IconFolder + "11.png");
        Assert.False(Page.Find("btn_featured")!.Active);
        Assert.Null(IconOf(Detail!.Find("content/new_game")!));
    }

    [Theory]
    [InlineData(500, "whole")]
    [InlineData(200, "off")]
    [InlineData(200, "<html>Welcome to the hotel's network")]
    [InlineData(200, """{ "error": "no such game" }""")]
    [InlineData(200, """{ "games": 7 }""")]
    [InlineData(200, """{ "feature": { "icon": "1.png", "link": "https://example.org" }, "games": [], "list": [0] }""")]
    [InlineData(200, """{ "feature": { "icon": "1.png", "link": "https://example.org" }, "games": [{}], "reclist": [-1] }""")]
    public void An_answer_that_is_no_promotion_leaves_the_title_as_it_is(int status, string body)
    {
        body = body switch { "whole" => WholeDocument, "off" => """{ "status": "off", """ + WholeDocument[1..], _ => body };
        Server.Serve(ConfigPath, body, status);
        var unread = CPNSData.config.config;
        ShowTitle(Addresses);
        Await(() => CPNSData.config.config != unread || Logged.Exists(line => line.Contains("promotion")));
        Ticks(60);

        Assert.Null(Detail);
        Assert.Empty(Page.GetAllBelow<Button>());
        Assert.Empty(IconRequests);
    }

    [Theory]
    [InlineData(PromotionJson.LongestList, 1000, true)]
    [InlineData(PromotionJson.LongestList + 1, 1000, false)]
    [InlineData(1, PromotionJson.LongestText + 1, false)]
    public void A_document_that_would_flood_the_game_is_refused(int tiles, int baseLength, bool isTaken)
    {
        Launch(Addresses);
        var (baseUrl, row) = (IconFolder.PadRight(baseLength, 'x'), string.Join(',', new int[tiles]));
        CPNSData.config.Parse($$"""{ "baseUrl": "{{baseUrl}}", "games": {{Games(1)}}, "reclist": [{{row}}] }""");
        Assert.Equal(isTaken, CPNSData.config.IsReady);
    }

    [Fact]
    public void A_silent_server_makes_the_title_no_later_and_its_late_answer_never_interrupts_the_child()
    {
        ShowTitle();
        var withoutServer = World.Clock.Tick;
        Restart();
        var silence = new TaskCompletionSource();
        Server.Serve(ConfigPath, WholeDocument, after: silence.Task);
        ShowTitle(Addresses);
        Assert.Equal(withoutServer, World.Clock.Tick);

        Tap(Title.Find("c/btn_start/start"));
        silence.SetResult();
        Await(() => CPNSData.config.IsReady);
        Until(() => Windows.GetExistedPanel(UIPanelID.Loading) == null);
        Windows.ShowPanel(UIPanelID.FakeStart);
        Ticks(60);
        Assert.Null(Detail);
    }

    [Theory]
    [InlineData(1440, 0.1f)]
    [InlineData(1674, 0.075f)]
    [InlineData(2400, 0.05f)]
    public void The_detail_panel_fits_the_screen_and_can_be_closed_when_it_has_arrived(int width, float margin)
    {
        World.Screen.Settle(width, 1080);
        ShowPromotion(WholeDocument);
        var content = Detail!.Find("content")!;
        var close = content.Find("btn_close")!;
        CPManager.Instance.ShowRecDetail();
        Assert.Equal((-540, false), (content.LocalPosition.Y, close.Active));
        Ticks(31);
        Assert.Equal((19, true), (content.LocalPosition.Y, close.Active));
        Assert.Equal(margin, content.Get<RectTransform>()!.AnchorMin.Y, 0.001);
        Assert.Equal(1 - margin, content.Get<RectTransform>()!.AnchorMax.Y, 0.001);
        Tap(close);
        Assert.Null(Detail);
    }

    [Fact]
    public void The_demo_drives_both_promotions_by_hand()
    {
        ShowTitle();
        Page.Destroy();
        Server.Serve(ConfigPath, WholeDocument);
        WebAddresses.Read(Addresses);
        var demo = Overlay.Place<CPDemo>(CPDemo.Address, Title)!.Node;
        Ticks(1);

        Tap(demo.Find("btn_download"));
        Await(() => CPNSData.config.IsReady && Server.Requests.Any(path => path.StartsWith("/loadingcp/")));
        Tap(demo.Find("btn_loading_page"));
        Assert.Equal((true, null), (demo.Find("loading_page")!.Active, Detail));
        Tap(demo.Find("btn_start_page"));
        Assert.NotNull(Detail);
    }

    void ShowPromotion(string document)
    {
        Server.Serve(ConfigPath, document);
        ShowTitle(Addresses);
        Await(() => Detail != null);
        Ticks(40);
    }
}
