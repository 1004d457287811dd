using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>A test with a world of its own, whose clock it moves by hand, and a folder of its own for the player's files.</summary>
public abstract partial class WorldTest : IDisposable
{
    readonly Action<string> log = Log.Sink;

    /// <param name="folder">A folder that is there already; a new one unless it is given.</param>
    protected WorldTest(string? folder = null)
    {
        Log.RethrowFaults = true;
        Folder = folder ?? Directory.CreateTempSubdirectory("quorrin-").FullName;
        GameStatics.Reset();
        World = new World(Folder);
        TestRun.Start.ApplyTo(World);
    }

    protected World World { get; private set; }

    protected string Folder { get; }

    protected void Ticks(int count)
    {
        for (var i = 0; i < count; i++) World.Tick();
    }

    /// <summary>Replaces the world with a new one in the same folder, without saving.</summary>
    protected void Restart()
    {
        World.Dispose();
        GameStatics.Reset();
        World = new World(Folder);
        TestRun.Start.ApplyTo(World);
    }

    public virtual void Dispose()
    {
        World.Dispose();
        Log.Sink = log;
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
