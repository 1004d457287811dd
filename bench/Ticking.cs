using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>How many seconds of play a processor gets through in one, without painting, and what a tick allocates.</summary>
static class Ticking
{
    public const string Word = "tick";

    const int Moving = 300, Tweens = 100, Armatures = 40, Animals = 20;
    const int TicksPerRound = 600, Rounds = 10;

    public static void Measure()
    {
        GameStart.AddWords();
        using (var world = Busy())
            Console.WriteLine($"{Moving} nodes, {Tweens} tweens and {Armatures} armatures in motion: {Measure(world)}");
        using (var world = Company())
            Console.WriteLine($"{Animals} animals that breathe, eat, laugh and sleep, half of them carried about: {Measure(world)}");

        var rooms = Scenes.All.ConvertAll(scene =>
        {
            using var game = new BenchGame($"scene {scene.id}", "wait 3");
            return Measure(game.World);
        });
        var worst = new Pace(rooms.Min(room => room.Seconds), rooms.Max(room => room.Bytes));
        Console.WriteLine($"a room of the game: {worst} (each the worst of {rooms.Count})");
    }

    readonly record struct Pace(double Seconds, double Bytes)
    {
        public override string ToString() => $"{Seconds:0} seconds of play in one, {Bytes:0} bytes a tick";
    }

    static Pace Measure(World world)
    {
        var bytes = 0L;
        var best = Best.Of(Rounds, () =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < TicksPerRound; i++) world.Tick();
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        })[0];
        return new Pace(TicksPerRound * Clock.TickLength * 1000 / best, bytes / (double)TicksPerRound);
    }

    static World EmptyWorld()
    {
        var world = new World(TempFolder.OfProcess.Path);
        world.Assets.Open(BuiltContent.Folder);
        new Node("events").Add<GameEventDispatcher>();
        return world;
    }

    static World Busy()
    {
        var world = EmptyWorld();
        for (var i = 0; i < Armatures; i++)
        {
            var rabbit = world.Assets.Instantiate("tazuscenedata/role/rabbit")!;
            rabbit.Position = new Vector3(i * 0.4f - 8, 0, 0);
            rabbit.GetBelow<Armature>()!.Play("zou", times: 0);
        }
        var apples = Enumerable.Range(0, Moving).Select(_ => world.Assets.Instantiate("tazuscenedata/food/fruit/apple")!).ToList();
        foreach (var apple in apples.Take(Tweens)) apple.MoveX(3, 1).Endless(Loop.Yoyo);
        world.EachTick.Add(() =>
        {
            for (var i = Tweens; i < apples.Count; i++)
                apples[i].LocalPosition = new Vector3(MathF.Sin(world.Clock.Tick * 0.01f + i), i * 0.01f, 0);
        });
        return world;
    }

    static World Company()
    {
        string[] cast = ["rabbit", "cat", "dog", "bear", "mouse", "fox", "panda", "elephant", "frog", "hedgehog", "duck", "lion"];
        string[] clips = ["moren", "chi", "xiao", "shuijiao", "zou"];
        var world = EmptyWorld();
        for (var i = 0; i < Animals; i++)
        {
            var look = new tazuAssetItem { assetPath = $"tazuscenedata/role/{cast[i % cast.Length]}" };
            var animal = new TazuRoleView(new TazuIndex { InsId = i + 1 }, sceneRoot: null, look) { ifOpenMoveInertiaEffect = true };
            animal.TrsTazu.Layer = Layer.Default;
            animal.TrsTazu.GetBelow<Armature>()!.Play(clips[i % clips.Length], times: 0);
            if (i % 2 == 0) animal.TrsTazu.MoveX(5, 1).Endless(Loop.Yoyo);
        }
        return world;
    }
}
