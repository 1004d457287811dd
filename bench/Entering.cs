using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>How long a scene takes to open, and whether that grows with the number of scenes that have been visited.</summary>
static class Entering
{
    public const string Word = "enter";

    const int Rounds = 10, Passes = 3, BytesOfARoom = 32 << 20;

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    public static void Measure()
    {
        // Only one world can exist at a time, so the two take turns
        var (alone, afterAll) = (new List<(int Scene, double Time)>(), new List<(int Scene, double Time)>());
        for (var pass = 0; pass < Passes; pass++)
        {
            using (AllVisited()) afterAll.AddRange(Scenes.All.Select(scene => (scene.id, TimeToBuild(scene))));
            foreach (var scene in Scenes.All)
                using (new BenchGame($"scene {scene.id}")) alone.Add((scene.id, TimeToBuild(scene)));
        }
        Scenes.ReportWorst("building a room after all others have been visited", "as long as before", scene =>
        {
            var (before, after) = (Shortest(alone, scene), Shortest(afterAll, scene));
            return new Result(after / before, $"{after:0.0} ms against {before:0.0}");
        });

        using var game = AllVisited();
        Scenes.ReportWorst("entering a room", "reading its pictures", scene => AgainstReading(game.World, scene));
    }

    static BenchGame AllVisited() => new([.. Scenes.All.Select(scene => $"scene {scene.id}")]);

    static double Shortest(List<(int Scene, double Time)> times, tazuSceneItem scene) =>
        times.Where(each => each.Scene == scene.id).Min(each => each.Time);

    /// <summary>Without the collector: it takes as long as the building, and chance decides whether a large room sets it off.</summary>
    static double TimeToBuild(tazuSceneItem scene) =>
        Best.Of(Rounds, Leave, () => GC.TryStartNoGCRegion(BytesOfARoom), () => Manager.ChangeToScene(scene.id), GC.EndNoGCRegion)[2];

    /// <summary>Collects too, so that the next entry loads the scene's templates again, as it would after a longer absence.</summary>
    static void Leave()
    {
        Manager.ChangeToScene(TazuInteractManager.Map);
        World.Current.Tick();    // the engine drops ended clips and tweens in its next tick
        GC.Collect();
    }

    static Result AgainstReading(World world, tazuSceneItem scene)
    {
        var (units, readers) = (0, new List<Func<ReadOnlyMemory<byte>>>());
        var times = Best.Of(Rounds, Leave, Enter, Read);
        return new Result(times[1] / times[2], $"{times[1]:0} ms for {units} things");

        void Enter()
        {
            Manager.ChangeToScene(scene.id);
            world.Tick();
            (units, readers) = (Manager.CurScene!.SceneUnitDict.Count, PageStore.PagesOf(world).ConvertAll(page => page.Pixels));
            Read();
        }

        void Read() => readers.ForEach(read => read());
    }
}
