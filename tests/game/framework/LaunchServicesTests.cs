/*
 * Runs the launch of the game against a loopback server and checks what the version lookup and the
 * schedule of activities do to the title. A test first tells the server what to answer, then
 * launches with a settings text that points at it, and lets the game tick until the answer has
 * been taken in. Answers may be held back with a shared task, so that a test can act while the
 * server is silent. Only the schedule keeps the start button waiting; the version lookup may bring
 * a reminder but costs the title no tick.
 */
using System.Diagnostics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>What the launch and the title ask of servers and services, and what of it the start button waits for.</summary>
public class LaunchServicesTests : GrownUpsTest
{
    const string Store = "store-page = https://store.example/{0}";
    /// <summary>
    /// A space stands before the first colon and a lower version follows the higher one; the
    /// reminder has to come all the same.
    /// </summary>
    const string Newer = """{"results":[{"version" : "99.0"},{"version":"0.1"}]}""";

    readonly LoopbackServer server = new();
    /// <summary>
    /// Goes to the server as "after": the answer is held back until a test calls SetResult, which
    /// lets it choose the moment.
    /// </summary>
    readonly TaskCompletionSource silence = new();

    /// <summary>
    /// Ends with a line break so that the store setting can be appended as a line of its own.
    /// </summary>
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
        // The title has to be usable while the reminder is up, since the lookup must not hold back
        // the start button.
        Assert.True(((UIStart)Windows.GetExistedPanel(UIPanelID.Start)!).IsResponsive);
        Assert.Equal(["/lookup?id=quorrinworld"], server.Requests);
        Assert.Equal("New Version Available", Reminder!.Find("main/title")!.Get<Label>()!.Text);

        Ticks(30);
        Tap(Reminder.Find($"main/buttons/btn_alert{button}"));
        // Button 0 just dismisses, so no gate may appear; button 1 has to bring the gate, and the
        // page opens once that is passed.
        Assert.Equal(page != null, Gate != null);
        if (page != null) PassGate();
        // SingleOrDefault also fails if the page was opened twice, and gives null for button 0.
        Assert.Equal(page, Browsed.SingleOrDefault());
        Assert.DoesNotContain(Logged, Log.IsProblem);
    }

    /// <summary>
    /// Covers the game's own version, lower ones, a number too large for an int followed by a
    /// letter, a body that is no JSON, a failed status with a good body, and a newer version
    /// without a store page to lead to. Of these, just 0.0.9 clears ifSplash; 0.10.0 leaves it set.
    /// </summary>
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
        // Set by hand, so that a false value at the end can be put down to the answer.
        start.ifSplash = true;
        UntilAnswered();
        // The absence of a reminder means something only after enough ticks in which it could have
        // appeared.
        Ticks(900);
        Assert.Equal((null, keepsSplash), (Reminder, start.ifSplash));
        // Status 500 counts as one problem, while an unreadable body with status 200 is passed
        // over without any.
        Assert.Equal(status == 200 ? 0 : 1, Logged.Count(Log.IsProblem));
    }

    [Fact]
    public void A_huge_answer_is_refused_before_the_main_thread_would_have_to_decode_it()
    {
        // The answer itself is valid and names a newer version; the 1,048,576 spaces after it are
        // the one reason to refuse it.
        server.Serve("/lookup", Newer + new string(' ', 1 << 20));
        Launch(Lookup + Store);
        UntilAnswered();
        Assert.Single(Logged, Log.IsProblem);
    }

    [Fact]
    public void A_slow_server_delays_the_title_by_no_tick_and_doesnt_interrupt_a_child_who_has_begun()
    {
        ShowTitle();
        // Taken before the restart as the measure: with a silent server the title must be reached
        // at the same tick.
        var withoutServer = World.Clock.Tick;
        Restart();

        server.Serve("/lookup", Newer, after: silence.Task);
        ShowTitle(Lookup + Store);
        Assert.Equal(withoutServer, World.Clock.Tick);

        // The tap has to come before the answer is released, because a game already begun is what
        // suppresses the reminder.
        Tap(Title.Find("c/btn_start/start"));
        silence.SetResult();
        UntilAnswered();
        Ticks(600);
        Assert.Null(Reminder);
    }

    [Theory]
    [InlineData("whole", 2)]
    [InlineData("missing", 0)]
    [InlineData("rubbish", 0)]
    [InlineData("a list", 0)]
    [InlineData("huge", 0)]
    [InlineData("unknown", 0)]
    [InlineData("half of it rubbish", 1)]
    public void The_start_button_waits_for_the_schedule_of_activities_whatever_that_says(string answer, int activities)
    {
        // 9000000000 is beyond the range of a 32-bit integer, and "more" is a surplus entry that
        // must not spoil the activity.
        const string Path = "/cpv2/activities", Spring = """ "spring-pass": {"start": 0, "lastStart": 9000000000, "end": 0, "more": []} """;
        const string Whole = $$"""{ {{Spring}}, "christmas-pass": {"start": -1, "lastStart": 9223372036854775807, "end": 0} }""";
        // "missing" sends the whole schedule with status 404, so the status alone makes it count
        // for nothing. In "half of it rubbish" two entries are unusable and the third is still
        // taken, hence 1.
        server.Serve(Path, status: answer == "missing" ? 404 : 200, after: silence.Task, text: answer switch
        {
            "rubbish" => "<html>\0",
            "a list" => "[1]",
            "huge" => Whole + new string(' ', 1 << 20),
            "unknown" => """{ "carnival": {"start": 0, "lastStart": 9000000000, "end": 0} }""",
            "half of it rubbish" => $$"""{ "christmas-pass": {"start": "soon"}, "x": null, {{Spring}} }""",
            _ => Whole,
        });
        Launch($"activities = {server.Address}\n");
        Until(() => GameCore.Instance?.MonoHandle != null);
        var (manager, title) = (TazuActivityManager.Instance, (UIStart)Windows.GetExistedPanel(UIPanelID.Start)!);
        // 1200 ticks, twenty seconds of play: the button must not give up waiting while the server
        // is silent.
        Ticks(20 * 60);
        Assert.False(manager.IfActivityLoaded || title.IsResponsive);

        silence.SetResult();
        // Waits for the button itself and not for a log line, as it has to come free after an
        // unusable schedule too.
        UntilAnswered(() => title.IsResponsive);
        Assert.Equal("/cpv2/activities?r=0", server.Requests.First());
        Assert.Equal(activities, manager.ActitvitiesDict.Count);
        Assert.All(manager.ActitvitiesDict.Values, activity => Assert.Equal(EActivityValidState.Valid, activity.ValidState));
    }

    [Fact]
    public void The_second_mark_appears_after_its_delay_and_plays_once()
    {
        Launch();
        var start = World.Find<GameStartAnim>()!;
        start.Node.Run(start.PlayLumbrix());
        // Absent after 69 ticks and there after 72, so the delay has to end within the three ticks
        // between.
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

    /// <summary>
    /// Recognises the end of a lookup by its log line; the Chinese words mean "current version".
    /// </summary>
    void UntilAnswered() => UntilAnswered(() => Logged.Any(line => line.Contains("当前版本") || line.Contains("version lookup")));

    /// <summary>
    /// The server answers in real time and the game moves in ticks, so each round sleeps 5 ms and
    /// then ticks once. The limit is measured by a stopwatch, because ticks say nothing about how
    /// long the server has had.
    /// </summary>
    void UntilAnswered(Func<bool> isAnswered)
    {
        var watch = Stopwatch.StartNew();
        while (!isAnswered())
        {
            Assert.True(watch.Elapsed < TestRun.Hang, "no answer at all");
            Thread.Sleep(5);
            World.Tick();
        }
    }
}
