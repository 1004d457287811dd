using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class ShareAndReviewTests : GrownUpsTest
{
    const string Pages = "share-instagram = https://pictures.example/";

    [Fact]
    public void An_installed_app_gets_the_greeting_from_a_grown_up()
    {
        ShowTitle(Pages);
        TazuUtils.client = new EverythingInstalled();
        Share("Instagram");
        Assert.DoesNotContain(Logged, line => line.StartsWith("share:"));
        PassGate();

        const string App = "com.instagram.android", Screen = "com.instagram.share.handleractivity.ShareHandlerActivity";
        Assert.Equal(
            [
                "count: 点击ins按钮的人数", $"{App},{Screen}", "count: 点击ins按钮跳转到app的人数",
                $"share: Share to | Thanksgiving | #OrbelinThanksgiving |  | {App} | {Screen}",
            ],
            Logged);
    }

    [Theory]
    [InlineData("Instagram", true)]
    [InlineData("instagram", false)]
    [InlineData("fb", false)]
    [InlineData("wechat", false)]
    public void Without_the_app_its_page_opens_behind_the_gate_or_else_nothing(string key, bool hasPage)
    {
        ShowTitle(Pages);
        Share(key);
        Assert.Equal("count: 点击ins跳转到网站的人数", Logged[2]);
        Assert.DoesNotContain(Logged, Log.IsProblem);
        Assert.Equal((hasPage, false), (Gate != null, World.Find<ForParents>() != null));
        if (hasPage) PassGate();
        Assert.Equal(hasPage ? ["https://pictures.example/"] : [], Browsed);
    }

    [Theory]
    [InlineData(ReviewErrorCode.NoError, ReviewErrorCode.NoError, "InAppReview Success")]
    [InlineData(ReviewErrorCode.NoError, ReviewErrorCode.LaunchFailed, "LaunchFailed")]
    [InlineData(ReviewErrorCode.RequestFailed, ReviewErrorCode.LaunchFailed, "RequestFailed")]
    public void A_review_waits_for_each_step_and_logs_how_it_ended(ReviewErrorCode request, ReviewErrorCode launch, string line)
    {
        var store = new Store();
        InAppReview.Instance._reviewManager = store;
        InAppReview.Instance.Review();
        Ticks(3);
        Assert.Null(store.LaunchedWith);

        (store.Request.Error, store.Request.isDone) = (request, true);
        Ticks(3);
        (store.Launch.Error, store.Launch.isDone) = (launch, true);
        Ticks(3);
        Assert.Equal([line], Logged);
        Assert.Equal(request == ReviewErrorCode.NoError ? "ticket" : null, store.LaunchedWith);
    }

    [Fact]
    public void On_the_desktop_the_review_fails_without_a_line_on_the_console()
    {
        RoutineUtils.ShowHighPraise();
        Ticks(3);
        Assert.Equal(["ShowHighPraise", "StoreNotFound"], Logged);
    }

    void Share(string key)
    {
        Logged.Clear();
        new Node("share").Add<TazuCityManager>().Share(key, "ins");
    }

    sealed class EverythingInstalled : TazuUtilsClient, ITazuUtilsClient
    {
        bool ITazuUtilsClient.CanOpenUrl(string link) => true;
    }

    sealed class Store : IReviewManager
    {
        public ReviewOperation Request { get; } = new() { Result = "ticket" };
        public ReviewOperation Launch { get; } = new();
        public object? LaunchedWith { get; private set; }

        public ReviewOperation RequestReviewFlow() => Request;

        public ReviewOperation LaunchReviewFlow(object? reviewInfo)
        {
            LaunchedWith = reviewInfo;
            return Launch;
        }
    }
}
