using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Bench;

/// <summary>
/// The real game on its first day, with the same random numbers in every run. Only the snail has moved out already, and her house is
/// full of furniture. The saves are deleted afterwards.
/// </summary>
sealed class BenchGame : IDisposable
{
    const int SnailHouse = 26;

    static readonly Lazy<TempFolder> movedIn = new(MoveIn);

    readonly TempFolder saves = new();
    readonly ScriptedGame game;

    /// <param name="commands">What is played at once, in the words of <see cref="ScriptedGame.Help"/>.</param>
    public BenchGame(params string[] commands)
    {
        movedIn.Value.CopyTo(saves);
        game = Begin(saves);
        foreach (var command in commands) Do(command);
    }

    public World World => game.World;

    static ScriptedGame Begin(TempFolder saves) => new(saves.Path, new Repeatable(Seed: 1, new DateTime(2027, 5, 12, 15, 0, 0)));

    static TempFolder MoveIn()
    {
        var saves = TempFolder.DeletedAtExit();
        using var game = Begin(saves);
        game.Do($"scene {SnailHouse}");
        game.Do("furnish");
        game.World.Close();
        return saves;
    }

    public void Do(string command) => game.Do(command);

    public void Dispose()
    {
        game.Dispose();
        saves.Dispose();
    }
}
