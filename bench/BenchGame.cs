using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Bench;

/// <summary>
/// The real game on its first day, with the same random numbers in every run. Only the snail has moved out already, and her house is
/// full of furniture. The saves are deleted afterwards.
/// </summary>
sealed class BenchGame : IDisposable
{
    /// <summary>The word for the process that furnishes the snail's house.</summary>
    public const string MovingIn = "moving-in";

    const int SnailHouse = 26;

    static readonly Lazy<TempFolder> movedIn = new(MoveIn);

    readonly TempFolder saves = new();
    readonly ScriptedGame game;

    /// <param name="commands">What is played at once, in the words of <see cref="ScriptedGame.Help"/>.</param>
    public BenchGame(params string[] commands)
    {
        movedIn.Value.CopyTo(saves);
        game = Begin(saves.Path);
        foreach (var command in commands) Do(command);
    }

    public World World => game.World;

    static ScriptedGame Begin(string folder) => new(folder, new Repeatable(Seed: 1, new DateTime(2027, 5, 12, 15, 0, 0)));

    /// <summary>Runs in a process of its own, so that memory it leaves behind isn't counted in the measurements.</summary>
    static TempFolder MoveIn()
    {
        var saves = TempFolder.DeletedAtExit();
        Child.Run(MovingIn, saves.Path);
        return saves;
    }

    /// <summary>The child's part: begins the saves of a folder.</summary>
    public static void MoveIn(string folder)
    {
        using var game = Begin(folder);
        game.Do($"scene {SnailHouse}");
        game.Do("furnish");
        game.World.Close();
    }

    public void Do(string command) => game.Do(command);

    public void Dispose()
    {
        game.Dispose();
        saves.Dispose();
    }
}
