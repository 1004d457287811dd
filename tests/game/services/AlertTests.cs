using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class AlertTests : GrownUpsTest
{
    const string Store = "app-id = com.example.town\nstore-page = https://store.example/{0}";

    readonly List<string> heard = [];

    Node? Alert => World.AllNodes.LastOrDefault(node => node.Get<AlertWindow>() != null);

    string? ToastText => World.Find<Toast>()?.Node.GetBelow<Label>()!.Text;

    [Fact]
    public void An_alert_covers_the_title_and_answers_in_the_tick_after_it_closes()
    {
        ShowTitle();
        TazuUtils.ShowAlert("Title", "Message", ["a", "b", "c"], index => heard.Add($"{index} at {World.Clock.Tick}"));
        Ticks(30);
        Tap(Title.Find("br/btn_privacy"));
        Assert.Null(World.Find<ForParents>());

        var spot = OnScreen(Alert!.Find("main/buttons/btn_alert2")!);
        World.Fingers.Press(0, spot);
        Ticks(2);
        World.Fingers.Release(0, spot);
        Until(() => Alert == null);
        var closedAt = World.Clock.Tick;
        Ticks(5);
        Assert.Equal([$"2 at {closedAt + 1}"], heard);
    }

    [Fact]
    public void Two_utility_alerts_share_the_last_handler_while_each_MyAlert_keeps_its_own()
    {
        ShowTitle();
        foreach (var name in (string[])["first", "second"])
        {
            TazuUtils.ShowAlert(name, "", ["ok"], _ => heard.Add($"utility {name}"));
            MyAlert.CallBack = _ => heard.Add($"own {name}");
            MyAlert.Instance.ShowAlertDialog([name, "", "ok"]);
        }
        MyAlert.CallBack = null;
        for (var left = 4; left > 0; left--) Press(0);

        Assert.Equal(["own second", "utility second", "own first", "utility second"], heard);
        Assert.Null(Alert);
    }

    [Fact]
    public void An_alert_without_buttons_is_refused_or_closes_at_any_tap()
    {
        ShowTitle();
        MyAlert.Instance.ShowAlertDialog(["Title", "Message"]);
        Assert.Equal((null, "error: AlertView requires at least 3 strings"), (Alert, Logged[^1]));

        TazuUtils.ShowAlert("Title", "Message", [], _ => heard.Add("answer"));
        Ticks(30);
        Tap(Alert);
        Assert.Null(Alert);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData("en", "Rate this game", "Remind Me Later")]
    [InlineData("zh", "请给个好评吧", "稍后提醒")]
    public void The_rate_alert_leads_to_the_store_only_by_its_second_button_and_through_the_gate(string language, string title, string no)
    {
        ShowTitle(Store, language);
        TazuUtils.ShowRateAlert(() => heard.Add($"closed, gate {Gate != null}"));
        Assert.Equal((title, no), (TextOf("main/title"), TextOf("main/buttons/btn_alert0/text")));
        Press(0);
        Assert.Null(Gate);

        TazuUtils.ShowRateAlert(() => heard.Add($"closed, gate {Gate != null}"));
        Press(1);
        Assert.Empty(Browsed);
        PassGate();
        Assert.Equal(["closed, gate False"], heard);
        Assert.Equal(["https://store.example/com.example.town"], Browsed);
    }

    [Fact]
    public void A_long_message_shrinks_to_fit_the_board()
    {
        ShowTitle();
        TazuUtils.ShowAlert("Title", string.Concat(Enumerable.Repeat("many words ", 40)), ["ok"], null);
        var message = Alert!.Find("main/message")!;
        Assert.InRange(message.Get<Label>()!.PreferredSize.Y, 100, message.Get<RectTransform>()!.Size.Y);
    }

    [Fact]
    public void Toasts_come_one_after_another_and_go_by_themselves()
    {
        ShowTitle();
        TazuUtils.ShowToast("short", isLong: false);
        TazuUtils.ShowToast("long", isLong: true);
        Ticks(120);
        Assert.Equal("short", ToastText);
        Ticks(220);
        Assert.Equal("long", ToastText);
        Ticks(60);
        Assert.Null(ToastText);
    }

    [Fact]
    public void The_waiting_indicator_takes_all_touches_until_it_is_hidden_and_a_toast_takes_none()
    {
        ShowTitle();
        TazuUtils.ShowLoading();
        TazuUtils.ShowLoading();
        Tap(Title.Find("c/btn_start/start"));
        Assert.Null(Windows.GetExistedPanel(UIPanelID.Loading));

        TazuUtils.HideLoading();
        TazuUtils.ShowToast("hello", isLong: true);
        Ticks(30);
        Assert.Null(World.Find<Toast>()!.Node.GetAllBelow<Graphic>().FirstOrDefault(IsTouchable));
        Tap(Title.Find("c/btn_start/start"));
        Assert.NotNull(Windows.GetExistedPanel(UIPanelID.Loading));

        static bool IsTouchable(Graphic graphic) => graphic.TakesTouches && graphic.Node.Get<CanvasGroup>() is not { TakesTouches: false };
    }

    string TextOf(string path) => Alert!.Find(path)!.Get<Label>()!.Text;

    void Press(int index)
    {
        Ticks(30);
        Tap(Alert!.Find($"main/buttons/btn_alert{index}"));
    }
}
