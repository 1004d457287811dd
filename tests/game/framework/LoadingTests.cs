/*
 * Checks the loading window: the order in which it works through its steps, its progress bar, when
 * it closes, and what it does with work that fails or never ends. Steps write letters to a shared
 * string when they begin and when they finish, and the tests tick the world until the window is
 * gone and then read that string. Synchronous steps are driven by ticks, background steps run on
 * another thread and finish on the main one.
 */
using QuorrinWorld.Engine;
using static QuorrinWorld.UILoading;

namespace QuorrinWorld.Tests;

public class LoadingTests : PlayTest
{
    string told = "";

    public LoadingTests()
    {
        Toys.Window("ui/uiloading/UILoading");
        Open();
    }

    /// <summary>
    /// Looked up at each call and null once the window has closed, which is how the tests notice
    /// the end.
    /// </summary>
    static UIBase? Window => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading);

    /// <summary>
    /// Lower case is the start and upper case the finish, so "aAbB" reads as a finished before b
    /// began.
    /// </summary>
    SyncLoadingStep Step(string name, Func<bool> isDone) => new(() => told += name, isDone, () => told += name.ToUpperInvariant());

    void PlayOut()
    {
        for (var tick = 0; Window != null; tick++)
        {
            // Turns a window that stays open into a failed test instead of an endless loop.
            Assert.True(tick < 6000, "it never closes");
            World.Tick();
        }
    }

    [Fact]
    public void What_is_asked_for_meanwhile_comes_after_the_work_at_hand()
    {
        var isDone = false;
        UILoading.ShowLoading([Step("a", () => isDone), Step("b", () => true)]);
        Ticks(30);
        UILoading.ShowLoading([Step("c", () => true)]);
        Ticks(30);
        // Neither b nor c may begin while a is unfinished; c then queues behind b, although it was
        // asked for separately.
        Assert.Equal("a", told);

        isDone = true;
        PlayOut();
        Assert.Equal("aAbBcC", told);
    }

    [Fact]
    public void Each_screen_holds_one_ride_and_the_next_screen_another()
    {
        var seen = new List<string>();
        for (var screen = 0; screen < 4; screen++)
        {
            ShowLoading([Step("a", () => true)]);
            Ticks(2);
            // Single fails on no ride as well as on two, and hands back the one there is.
            seen.Add(Assert.Single(Window!.Node.Find("cover/rides")!.Children).Name);
            PlayOut();
        }
        Assert.Distinct(seen);
    }

    [Fact]
    public void The_bar_never_runs_ahead_nor_back()
    {
        var isDone = false;
        UILoading.ShowLoading([Step("a", () => isDone), Step("b", () => true)]);
        var bar = Window!.Node.Find("c/mask/process")!.Get<Image>()!;
        Ticks(60 * 10);
        // Two steps have half of the bar each, and an unfinished one fills at most 0.8 of its
        // share: 0.4 here, even after ten seconds.
        Assert.Equal(0.8f / 2, bar.FillAmount, 0.001f);

        isDone = true;
        var last = 0f;
        while (bar.FillAmount < 1)
        {
            Assert.True(bar.FillAmount >= last);
            last = bar.FillAmount;
            World.Tick();
        }
        // The full bar stays for more than 50 and at most 70 ticks before the window closes.
        Ticks(50);
        Assert.NotNull(Window);    // full, and still to be seen
        Ticks(20);
        Assert.Null(Window);
    }

    [Fact]
    public void Work_that_fails_or_never_ends_keeps_nobody_waiting()
    {
        // Keeps the exception thrown on purpose from ending the test itself.
        Log.RethrowFaults = false;
        var failing = new SyncLoadingStep(() => throw new IOException("a bad day"), () => true, () => told += "?");
        UILoading.ShowLoading([Step("a", () => false), failing, Step("c", () => true)]);
        PlayOut();
        // Step a is given up without its finish, the failing step has none either, and c still
        // runs in full.
        Assert.Equal("acC", told);
    }

    [Fact]
    public void Background_steps_run_on_another_thread_in_turn_and_a_failed_one_has_no_finish()
    {
        Log.RethrowFaults = false;
        using var mayEnd = new ManualResetEventSlim();
        var main = Environment.CurrentManagedThreadId;
        // The case shows the thread: upper case on the main thread, lower case on any other.
        void Tell(string name) => told += Environment.CurrentManagedThreadId == main ? name.ToUpperInvariant() : name;
        AsyncLoadingStep[] steps =
        [
            new(() => { mayEnd.Wait(); Tell("a"); }, () => Tell("a")),
            new(() => throw new IOException("a bad day"), () => Tell("b")),
            new(() => Tell("c"), () => Tell("c")),
        ];
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Loading, new DLoading(EHandleType.ASync, steps, []));
        // The first step is blocked by mayEnd, so a hundred ticks must pass without a word from
        // the later ones.
        Ticks(100);
        Assert.Equal(("", true), (told, Window != null));

        mayEnd.Set();
        while (!told.EndsWith('C') && Window != null) World.Tick();
        World.Tick();
        // The finish of a comes before the work of c, so the steps don't overlap; b leaves no
        // trace.
        Assert.Equal(("aAcC", true), (told, Window == null));    // without the second that a paced loading screen stays
    }

    [Fact]
    public void A_fake_background_load_keeps_the_window_up_after_its_work()
    {
        FakeLoadAsync(() => told += "a", () => told += "A");
        while (!told.EndsWith('A') && Window != null) World.Tick();
        // The same single tick after which a real background load has closed its window; here it
        // must still be open.
        World.Tick();
        Assert.Equal(("aA", true), (told, Window != null));
    }
}
