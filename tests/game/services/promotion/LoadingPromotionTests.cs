using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class LoadingPromotionTests : PromotionTest
{
    static LoadingCpManager Manager => LoadingCpManager.Instance;

    string TwoGames => $$"""{ "status": "off", "baseUrl": "{{IconFolder}}", "games": {{Games(2)}} }""";

    [Fact]
    public void Every_second_loading_screen_shows_the_games_that_the_start_button_has_fetched()
    {
        Server.Serve("/loadingcp/config", TwoGames);
        ShowTitle(Addresses);
        Tap(Title.Find("c/btn_start/start"));
        Await(() => Manager.Ready && Manager.list.TrueForAll(game => game.icon != null));
        Assert.Contains(Server.Requests, path => path.StartsWith("/loadingcp/config?id=quorrinworld&p=ios&_cache=0."));
        for (var screens = 0; screens == 0 || World.Find<LoadingCP>() == null; screens++)
        {
            Assert.True(screens < 2, "two loading screens in a row showed no promotion");
            Until(() => Windows.GetExistedPanel(UIPanelID.Loading) == null);
            UILoading.FakeLoad(null, null);
        }
        Ticks(20);

        var views = World.Find<LoadingCP>()!.Node.GetAllBelow<LoadingCpItemView>();
        Assert.Equal(["1.png", "2.png"], views.Select(view => IconOf(view.Node)));
        Tap(views[1].Node);
        Until(() => Windows.GetExistedPanel(UIPanelID.Loading) == null);
        PassGate();
        Assert.Equal(["https://store.example/games.no2"], Browsed);
    }

    [Fact]
    public void A_view_that_waits_is_filled_and_one_that_was_destroyed_hears_nothing()
    {
        Launch(Addresses);
        var (goneEarly, goneLate, staying) = (NewView(), NewView(), NewView());
        Ticks(1);
        Assert.Empty(staying.GetAllBelow<Button>());

        goneEarly.Destroy();
        Manager.Parse(TwoGames);
        goneLate.Destroy();
        Await(() => IconOf(staying.Find("offer/items/item1")!) != null);
        Assert.Equal("", goneEarly.Find("offer/items/item1")!.Get<LoadingCpItemView>()!.link);
        Assert.Null(IconOf(goneLate.Find("offer/items/item1")!));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("<html>502 Bad Gateway</html>")]
    [InlineData("""{ "error": "try later" }""")]
    public void An_error_page_empties_the_list(string page)
    {
        Launch(Addresses);
        Manager.Parse(TwoGames);
        Manager.Parse(page);
        Assert.Equal((true, 0), (Manager.Ready, Manager.list.Count));
    }

    [Fact]
    public void The_dots_fade_in_one_after_another_and_vanish_together()
    {
        Launch();
        var dots = NewView().Find("offer/dots")!.GetAllBelow<Image>(inactiveToo: true);
        foreach (var (ticks, alphas) in new (int, double[])[] { (15, [0.5, 0, 0]), (60, [1, 1, 0.5]), (15, [0, 0, 0]), (30, [1, 0, 0]) })
        {
            Ticks(ticks);
            Assert.Equal(alphas, dots.Select(dot => Math.Round(dot.Alpha, 2)));
        }
    }

    [Fact]
    public void The_second_feed_fills_each_brands_slots_and_never_with_this_game()
    {
        Server.Serve("/info", """
            { "baseUrl": "https://a.example/", "apps": [{ "icon": "a.png", "link": "https://a.example", "name": "A" }],
              "loading": { "base_url": "https://b.example/",
                "info": ["me##quorrinworld#Me", "top##g.top#Top", "x##g.x#X", "y##g.y#Y", "z##g.z#Z", "short#"],
                "bb": { "slot": [2, 0], "high": ["me", "top"], "random": ["x", "y"] }, "pp": { "slot": [1], "random": ["me", "z"] } } }
            """);
        Launch($"promotion-info = {Server.Address}/info");
        var feed = PromoIconManager.Instance;
        feed.DoInit();
        Await(() => feed.ready);

        Assert.StartsWith("/info?app_id=quorrinworld&platform=android&ver=2&cache=0.", Server.Requests.Single());
        Assert.Equal([new("https://a.example/a.png", "https://a.example", "A")], feed.GetMoreApps());
        Assert.Equal(new("https://b.example/top.png", "market://details?id=g.top", "Top"), feed.GetLoadingPromo()[2]);
        var draws = Enumerable.Range(0, 30).Select(_ => string.Join(' ', feed.GetLoadingPromo().Select(game => game!.name)));
        Assert.Equal(["X Z Top", "Y Z Top"], draws.Distinct().Order());
    }

    static Node NewView() => Overlay.Place<LoadingCP>("cp/loading", CPManager.Instance.Node)!.Node;
}
