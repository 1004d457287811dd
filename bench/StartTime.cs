using System.Diagnostics;
using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace QuorrinWorld.Bench;

/// <summary>
/// From the start of the program to its first picture, and on to the title for a child that taps the logo away, beside an
/// empty window made with the same libraries.
/// </summary>
static class StartTime
{
    /// <summary>The program's own first argument when it is started to be measured.</summary>
    public const string Word = "start";

    const string Game = "game", Title = "title", Bare = "bare";
    const int Rounds = 5;

    public static void Measure()
    {
        var times = Best.Of(Rounds, () => Start(Game), () => Start(Title), () => Start(Bare));
        Console.WriteLine($"start to first picture: {times[0] / times[2]:0.00} times an empty window ({times[0]:0} ms)");
        Console.WriteLine($"start to title, logo tapped away: {times[1] / times[2]:0.00} times an empty window ({times[1]:0} ms)");
    }

    static void Start(string what)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, Environment.ProcessPath!.EndsWith("dotnet") ? [Environment.GetCommandLineArgs()[0], Word, what] : [Word, what])
        {
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy", [UserFiles.FolderVariable] = Path.GetTempPath() },
        };
        using var program = Process.Start(start)!;
        program.StandardError.ReadToEnd();
        program.WaitForExit();
        if (program.ExitCode != 0) throw new InvalidOperationException($"the {what} program ended with {program.ExitCode}");
    }

    /// <summary>What the started program does.</summary>
    public static void Begin(string what)
    {
        if (what == Bare) ShowEmptyWindow();
        else if (what == Game) ShowGame(until: world => world.Clock.Tick >= 2);
        else ShowGame(until: IsTitleSeen);
    }

    static void ShowEmptyWindow()
    {
        GlWindow.OpenDisplay();
        using var window = new GlWindow("", Screen.StandardWidth, Screen.StandardHeight, 0);
        window.Gl.Clear(ClearBufferMask.ColorBufferBit);
        window.Show();
        window.Gl.Finish();
    }

    static bool IsTitleSeen(World world)
    {
        if (GameCore.Instance?.MonoHandle is ITazuMono { GuiModule.CurShowPanelID: UIPanelID.Start }) return true;
        var middle = new Vector2(world.Screen.Width, world.Screen.Height) / 2;
        if (world.Clock.Tick % 2 == 0) world.Fingers.Press(0, middle);
        else world.Fingers.Release(0, middle);
        return false;
    }

    static unsafe void ShowGame(Func<World, bool> until)
    {
        using var world = new World(UserFiles.DefaultFolder);
        using var window = new Window(world);
        using var soundCard = new SoundCard(world.Mixer);
        world.Assets.Open(BuiltContent.Folder);
        GameStart.Begin(world);
        world.Waits.Add(() =>
        {
            if (!until(world)) return;
            var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
            SDL_PushEvent(&quit);
        });
        window.Run();
    }
}
