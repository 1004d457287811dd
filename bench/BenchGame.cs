using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Bench;

/// <summary>The real game on its first day, with the same random numbers in every run. Its saves are deleted afterwards.</summary>
sealed class BenchGame : IDisposable
{
    readonly TempFolder saves = new();
    readonly ScriptedGame game;

    /// <param name="commands">What is played at once, in the words of <see cref="ScriptedGame.Help"/>.</param>
    public BenchGame(params string[] commands)
    {
        game = new ScriptedGame(saves.Path, new Repeatable(Seed: 1, new DateTime(2027, 5, 12, 15, 0, 0)));
        foreach (var command in commands) Do(command);
    }

    public World World => game.World;

    public void Do(string command) => game.Do(command);

    public void Dispose()
    {
        game.Dispose();
        saves.Dispose();
    }
}
