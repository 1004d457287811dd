using System.Diagnostics;
using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Bench;

/// <summary>
/// From the start of the program to its first picture, and on to the title for a child that taps the logo away, beside an
/// empty window made with the same libraries.
/// </summary>
static class StartTime
{
    public const string Word = "start";

    const string Logo = "logo", Title = "title", Bare = "bare", Seen = "seen";
    const int Rounds = 5;

    public static void Measure()
    {
        var times = Best.Of(Rounds, () => Start(Logo), () => Start(Title), () => Start(Bare));
        Console.WriteLine($"start to first picture: {times[0] / times[2]:0.00} times an empty window ({times[0]:0} ms)");
        Console.WriteLine($"start to title, logo tapped away: {times[1] / times[2]:0.00} times an empty window ({times[1]:0} ms)");
    }

    static void Start(string what)
    {
        using var saves = new TempFolder();
        var start = Child.Start(Word, what);
        start.RedirectStandardError = true;
        start.Environment[UserFiles.FolderVariable] = saves.Path;
        using var program = Process.Start(start)!;
        var isSeen = program.StandardOutput.ReadToEnd().EndsWith(Seen);
        program.WaitForExit();
        if (!isSeen) throw new InvalidOperationException($"the {what} program showed no picture");
    }

    /// <summary>The child's part. It never returns.</summary>
    public static void Begin(string what)
    {
        if (what == Bare) ShowEmptyWindow();
        else if (what == Logo) ShowGame(until: world => world.Clock.Tick >= 2);
        else ShowGame(until: IsTitleSeen);
    }

    /// <summary>Ends the program at once: how long it takes to clear up is another question.</summary>
    static void End()
    {
        Console.Write(Seen);
        Process.GetCurrentProcess().Kill();
    }

    static void ShowEmptyWindow()
    {
        GlWindow.OpenDisplay();
        using var window = new GlWindow("", Screen.StandardWidth, Screen.StandardHeight, 0);
        window.Gl.Clear(ClearBufferMask.ColorBufferBit);
        window.Show();
        window.Gl.Finish();
        End();
    }

    static bool IsTitleSeen(World world)
    {
        if (GameCore.Instance?.MonoHandle is ITazuMono { GuiModule.CurShowPanelID: UIPanelID.Start }) return true;
        var middle = new Vector2(world.Screen.Width, world.Screen.Height) / 2;
        if (world.Clock.Tick % 2 == 0) world.Fingers.Press(0, middle);
        else world.Fingers.Release(0, middle);
        return false;
    }

    static void ShowGame(Func<World, bool> until) => Game.Play(world => world.Waits.Add(() =>
    {
        if (until(world)) End();
    }));
}
