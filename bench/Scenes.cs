using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Bench;

/// <summary>One measurement: how many times its yardstick something takes, and the plain figures behind that.</summary>
readonly record struct Result(double Ratio, string Details);

/// <summary>The scene table, and the report of the worst scene in it.</summary>
static class Scenes
{
    static List<tazuSceneItem>? all;

    /// <summary>The first call reads the table in a world of its own, so it must come while no other world exists.</summary>
    public static List<tazuSceneItem> All => all ??= ReadTable();

    static List<tazuSceneItem> ReadTable()
    {
        using var world = new World(TempFolder.OfProcess.Path);
        world.Assets.Open(BuiltContent.Folder);
        var tables = new DataManager();
        tables.LoadAll();
        return [.. tables.p_tazuScene!.Dict.Values];
    }

    /// <summary>Measures every scene and writes one line about the one with the highest ratio.</summary>
    public static void ReportWorst(string what, string yardstick, Func<tazuSceneItem, Result> measure)
    {
        var (scene, worst) = All.Select(scene => (scene, Result: measure(scene))).MaxBy(each => each.Result.Ratio);
        Console.WriteLine($"{what}: {worst.Ratio:0.00} times {yardstick} ({worst.Details}; {scene.sceneName}, the worst of {All.Count})");
    }
}
