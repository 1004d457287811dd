using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using Xunit.Abstractions;

namespace QuorrinWorld.Tests;

/// <summary>The real game is played on two evenings. Then one file is damaged, and the game is started from its logo on.</summary>
public sealed class DamageTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>Set it to 1000 after a change to what is saved, or to how it is read.</summary>
    static readonly int Count = int.Parse(Environment.GetEnvironmentVariable("DAMAGES") ?? "27");

    /// <summary>More scenes would make the test slower and show nothing new.</summary>
    const int ScenesPlayed = 2;

    readonly string folder = Directory.CreateTempSubdirectory("quorrin-").FullName;
    readonly Action<string> sink = Log.Sink;
    readonly List<string> problems = [];

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    static IEnumerable<int> Scenes => DataManager.Instance.p_tazuScene!.Dict.Keys.Take(ScenesPlayed);

    [Fact]
    public void A_damaged_save_gives_the_newest_world_or_the_one_before()
    {
        Log.RethrowFaults = true;
        Log.Sink = line => problems.AddRange(Log.IsProblem(line) ? [line] : []);
        var (older, newer) = (PlayEvening(1), PlayEvening(2));
        var (before, newest) = (Look(Arrange(older)), Look(Arrange(newer)));
        Assert.NotEqual(before, newest);
        Assert.Empty(problems);

        var outcomes = new List<string>();
        for (var number = 0; number < Count; number++)
        {
            var kind = Damages.Kinds[number % Damages.Kinds.Length];
            var world = Arrange(older, newer);
            var file = new Damages(TestRun.NewRandom(number), SetFolder(world, 2)).Apply(kind);
            SaveSetsTests.LetADayPass(world);
            problems.Clear();
            var rooms = Look(world);

            // Nonsense in a value that nothing reads, such as the time of the save, does no harm.
            var isSetAside = Directory.Exists(Path.Combine(world, SaveSets.FolderName, "damaged-000002"));
            var expected = isSetAside ? before : newest;
            Assert.True(rooms.SequenceEqual(expected) && problems.Count == (isSetAside ? 1 : 0), $"""
                damage {number}, {kind} in {file}: {string.Join('\n', problems)}
                lost: {string.Join('\n', expected.Except(rooms))}
                new: {string.Join('\n', rooms.Except(expected))}
                """);
            outcomes.Add(isSetAside ? $"{kind}: the world before" : $"{kind} in {file}: the newest world");
        }
        foreach (var (outcome, count) in outcomes.Order().CountBy(outcome => outcome)) output.WriteLine($"{count,4} {outcome}");
        output.WriteLine($"{newest.Count} units and characters were compared each time");
    }

    /// <summary>Drops things on the floor in each scene and saves every kind of file. Returns a copy of the newest set.</summary>
    string PlayEvening(int evening)
    {
        var random = TestRun.NewRandom(evening);
        GameStatics.Reset();
        using var game = new ScriptedGame(Path.Combine(folder, "played"), TestRun.Start);
        game.Do("scene 0");
        foreach (var scene in Scenes)
        {
            game.Do($"scene {scene}");
            var things = Manager.CurScene!.SceneUnitDict.Values.Select(PlacerOf).OfType<TazuPlacerDecoratorBase>().ToArray();
            foreach (var thing in random.GetItems(things, 15)) thing.FallOff();
            game.Do("wait 3");
        }
        CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts[1] = evening;
        Assert.True(TazuInteractUtils.Instance.SaveGiftData() && TazuInteractUtils.Instance.SaveActivityData() && Manager.LeaveScene());

        var copy = Path.Combine(folder, $"evening{evening}");
        Copy(game.World.Saves.NewestFolder!, copy);
        return copy;
    }

    /// <summary>Makes a player's folder with copies of some sets, oldest first.</summary>
    string Arrange(params string[] sets)
    {
        var world = Path.Combine(folder, "world");
        if (Directory.Exists(world)) Directory.Delete(world, recursive: true);
        for (var i = 0; i < sets.Length; i++) Copy(sets[i], SetFolder(world, i + 1));
        return world;
    }

    /// <summary>Starts the game, and lists the characters and every unit of each scene with its holder and its place.</summary>
    static List<string> Look(string world)
    {
        GameStatics.Reset();
        using var game = new ScriptedGame(world, TestRun.Start);
        game.Do("scene 0");
        var seen = Manager.AllUnitDict.Values.Select(unit => unit.UnitView.TrsTazu.Name).ToList();
        foreach (var scene in Scenes)
        {
            Manager.ChangeToScene(scene);
            seen.AddRange(Manager.CurScene!.SceneUnitDict.Values.Select(Describe));
        }
        return seen;
    }

    static string Describe(ITazuUnit unit)
    {
        var (view, holder) = (unit.UnitView.TrsTazu, PlacerOf(unit)?.PlacerHolder);
        return string.Create(CultureInfo.InvariantCulture, $"{view.Name} in {holder?.UnitIndex} at {view.LocalPosition:0.00}");
    }

    static TazuPlacerDecoratorBase? PlacerOf(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();

    static string SetFolder(string world, int number) => Path.Combine(world, SaveSets.FolderName, $"{number:D6}");

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        foreach (var inner in Directory.GetDirectories(from)) Copy(inner, Path.Combine(to, Path.GetFileName(inner)));
    }

    public void Dispose()
    {
        Log.Sink = sink;
        Directory.Delete(folder, recursive: true);
    }
}
