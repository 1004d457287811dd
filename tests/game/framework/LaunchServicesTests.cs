using System.Diagnostics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>What the launch and the title ask of servers and services, and that none of it holds the title up.</summary>
public class LaunchServicesTests : GrownUpsTest
{
    const string Store = "store-page = https://store.example/{0}";
    const string Newer = """{"results":[{"version" : "99.0"},{"version":"0.1"}]}""";

    readonly LoopbackServer server = new();
    readonly TaskCompletionSource silence = new();

    string Lookup => $"version-lookup = {server.Address}/lookup\n";

    Node? Reminder => World.Find<AlertWindow>()?.Node;

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "https://store.example/quorrinworld")]
    public void A_newer_version_brings_the_reminder_whose_second_button_leads_to_the_store(int button, string? page)
    {
        server.Serve("/lookup", Newer);
        Launch(Lookup + Store);
        UntilAnswered();
        Until(() => Reminder != null);
        Assert.True(((UIStart)Windows.GetExistedPanel(UIPanelID.Start)!).IsResponsive);
        Assert.Equal(["/lookup?id=quorrinworld"], server.Requests);
        Assert.Equal("New Version Available", Reminder!.Find("main/title")!.Get<Label>()!.Text);

        Ticks(30);
        Tap(Reminder.Find($"main/buttons/btn_alert{button}"));
        Assert.Equal(page != null, Gate != null);
        if (page != null) PassGate();
        Assert.Equal(page, Browsed.SingleOrDefault());
        Assert.DoesNotContain(Logged, Log.IsProblem);
    }

    [Theory]
    [InlineData(200, $$"""{"version":"{{CurVersionDefine.GameVersion}}"}""", Store, true)]
    [InlineData(200, """{"version":"0.0.9"}""", Store, false)]
    [InlineData(200, """{"version":"0.10.0"}""", Store, true)]
    [InlineData(200, """{"version":"99999999999.x"}""", Store, true)]
    [InlineData(200, "<html>\0\"version\":", Store, true)]
    [InlineData(500, Newer, Store, true)]
    [InlineData(200, Newer, "", true)]
    public void Any_other_answer_brings_no_reminder(int status, string body, string store, bool keepsSplash)
    {
        server.Serve("/lookup", body, status);
        Launch(Lookup + store);
        var start = World.Find<GameStartAnim>()!;
        start.ifSplash = true;
        UntilAnswered();
        Ticks(900);
        Assert.Equal((null, keepsSplash), (Reminder, start.ifSplash));
        Assert.Equal(status == 200 ? 0 : 1, Logged.Count(Log.IsProblem));
    }

    [Fact]
    public void A_huge_answer_is_refused_before_the_main_thread_would_have_to_decode_it()
    {
        server.Serve("/lookup", Newer + new string(' ', 1 << 20));
        Launch(Lookup + Store);
        UntilAnswered();
        Assert.Single(Logged, Log.IsProblem);
    }

    [Fact]
    public void A_slow_server_delays_the_title_by_no_tick_and_doesnt_interrupt_a_child_who_has_begun()
    {
        ShowTitle();
        var withoutServer = World.Clock.Tick;
        Restart();

        server.Serve("/lookup", Newer, after: silence.Task);
        ShowTitle(Lookup + Store);
        Assert.Equal(withoutServer, World.Clock.Tick);

        Tap(Title.Find("c/btn_start/start"));
        silence.SetResult();
        UntilAnswered();
        Ticks(600);
        Assert.Null(Reminder);
    }

    [Fact]
    public void The_title_waits_for_the_activities_but_not_for_ever()
    {
        ShowTitle();
        var usually = World.Clock.Real;
        Restart();

        TazuActivityManager.Instance.IfActivityLoaded = false;
        ShowTitle();
        Assert.InRange(World.Clock.Real - usually, 2.9, 3.1);
    }

    [Fact]
    public void The_second_mark_appears_after_its_delay_and_plays_once()
    {
        Launch();
        var start = World.Find<GameStartAnim>()!;
        start.Node.Run(start.PlayLumbrix());
        Ticks(69);
        Assert.Null(start.Stage.Find("StartAnim"));

        Ticks(3);
        var mark = start.Stage.Find("StartAnim")!.Get<Armature>()!;
        Assert.Equal((true, true, "hd"), (mark.IsLive, mark.IsPlaying, mark.LastClip));
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    void UntilAnswered()
    {
        var watch = Stopwatch.StartNew();
        while (!Logged.Any(line => line.Contains("当前版本") || line.Contains("version lookup")))
        {
            Assert.True(watch.Elapsed < TestRun.Hang, "no answer at all");
            Thread.Sleep(5);
            World.Tick();
        }
    }
}
