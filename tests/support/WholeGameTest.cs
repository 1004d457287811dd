using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A test in the real game with its real content, from the first day on.</summary>
public abstract class WholeGameTest : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("quorrin-").FullName;
    readonly Action<string> log = Log.Sink;
    ScriptedGame game;

    protected WholeGameTest()
    {
        Log.RethrowFaults = true;
        GameStatics.Reset();
        game = new ScriptedGame(folder, TestRun.Start);
    }

    protected World World => game.World;

    protected static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>Does what one of the commands says that <c>play</c> takes.</summary>
    protected void Do(string command) => game.Do(command);

    /// <summary>Closes the window and starts the game again.</summary>
    /// <param name="day">The date then; that of all tests unless it is given.</param>
    protected void Reopen(DateTime? day = null)
    {
        World.Close();
        ReopenAfterPowerCut(day);
    }

    /// <summary>Ends the game without a chance to save, and starts it again.</summary>
    /// <inheritdoc cref="Reopen"/>
    protected void ReopenAfterPowerCut(DateTime? day = null)
    {
        game.Dispose();
        GameStatics.Reset();
        game = new ScriptedGame(folder, TestRun.Start with { Date = day ?? TestRun.Start.Date });
    }

    /// <summary>Enters a scene from the map, and notes what sounds once while it is built and for some seconds after.</summary>
    protected HashSet<int> SoundsOfArrival(Action enter, int seconds)
    {
        Do($"scene {TazuInteractManager.Map}");
        Do("wait 3");    // the title's button has a sound
        var heard = new HashSet<int>();
        World.LateTick.Add(Listen);
        enter();
        Do($"wait {seconds}");
        World.LateTick.Remove(Listen);
        return heard;

        void Listen() => heard.UnionWith(GameCore.Modules.AudioModule.SoundingOnce);
    }

    public void Dispose()
    {
        game.Dispose();
        Log.Sink = log;
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
