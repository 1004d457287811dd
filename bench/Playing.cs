/*
 * Runs one scripted game and sets three waits against barer work: entering a room against reading
 * its pages, a touch against a ray into the touch shapes, a save against writing the same bytes.
 * Measure passes one world through all three, and their order matters. MeasureEntry ends inside
 * the room, where MeasureTouch has to start, and it counts the things there before MeasureTouch
 * adds more.
 */
using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>What a child waits for: a room to open, a thing to answer a finger, everything to be saved.</summary>
static class Playing
{
    const int Room = 40, Units = 500, Pile = 15, Records = 5_000;
    const int Rounds = 10, Touches = 200;

    static readonly Vector2 finger = new(Screen.StandardWidth / 2f, Screen.StandardHeight / 2f);

    public static void Measure()
    {
        using var game = new ScriptedGame(Directory.CreateTempSubdirectory().FullName);
        game.Do($"scene {Room}");
        MeasureEntry(game.World);
        MeasureTouch(game.World);
        MeasureSave(game.World);
    }

    static void MeasureEntry(World world)
    {
        var game = TazuInteractManager.Instance;
        var units = game.CurScene!.SceneUnitDict.Count;
        List<Page> pages = [];
        // Going to the map comes first, so that each round really enters the room. Its own time,
        // at index 0, is left out of the report.
        var times = Best.Of(Rounds, () => game.ChangeToScene(TazuInteractManager.Map), () =>
        {
            game.ChangeToScene(Room);
            world.Tick();
            // Listed after the tick and kept for the third action, so that both read the same
            // pages.
            pages = PageStore.PagesOf(world);
            Read(pages);
        }, () => Read(pages));
        Console.WriteLine($"entering a room with {units} things: {times[1] / times[2]:0.00} times reading its pictures ({times[1]:0} ms)");
    }

    static void Read(List<Page> pages)
    {
        foreach (var page in pages) page.Pixels();
    }

    /// <summary>The same thing many times over, some of them on one pile under the finger.</summary>
    static void MeasureTouch(World world)
    {
        var game = TazuInteractManager.Instance;
        var scene = game.CurScene!;
        // First throws if nothing in the room has a drag collider, so another Room must have such
        // a thing too.
        var toy = scene.SceneUnitDict.Values.First(unit => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider != null).TazuUnitCfg.id;
        var middle = game.TazuCam.ScreenToWorld(finger);
        for (var i = 0; scene.SceneUnitDict.Count < Units; i++)
        {
            var view = TazuInteractUtils.Instance.GenerateNewUnit(toy, scene, null, ifSceneUnit: true)!.UnitView.TrsTazu;
            // The first 15 lie under the finger, the others more than 20 units away along x:
            // number 100 is at 21. Those count as things in the scene without being piled under
            // the finger.
            view.Position = i < Pile ? middle : middle + new Vector3(20 + i * 0.01f, 0, 0);
        }
        var hits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];
        var times = Best.Of(Rounds, () =>
        {
            for (var i = 0; i < Touches; i++)
            {
                world.Fingers.Press(0, finger);
                world.Fingers.ReleaseAll();
            }
        }, () =>
        {
            for (var i = 0; i < Touches; i++) world.TouchShapes.Ray(game.TazuCam, finger, hits);
        });
        var found = hits.Count(hit => hit.Shape != null);
        // The time is for 200 touches in milliseconds: 40 ms would be 0.2 ms, or 200 microseconds,
        // for each.
        Console.WriteLine($"a touch on {found} of {Units} things: {times[0] / times[1]:0.0} times the bare ray ({times[0] / Touches * 1000:0} microseconds)");
    }

    static void MeasureSave(World world)
    {
        const int Holder = 2005001;
        var game = TazuInteractManager.Instance;
        // Records that are there already count too, so only the missing ones are made.
        while (game.UnitDirtyDict.Count < Records)
        {
            var insId = TazuIndex.CreateNew(Room).InsId;
            var record = new AreaDropperHolderDirty(Holder);
            for (var i = 0; i < 3; i++) record.PosDirty.Add(TazuIndex.CreateNew(Room).InsId, new(Room, 2, new Vector3(i, 1.25f, 0)));
            var unit = new UnitDirtyData(new TazuIndex { InsId = insId }) { [Holder] = record };
            game.UnitDirtyDict.Add(insId, unit);
        }
        const string File = "scene/scene.dat";
        // One save before the timing puts the file into Saves.Files, whose bytes the bare write
        // then repeats.
        TazuInteractUtils.Instance.SaveAllSceneData();
        var bytes = world.Saves.Files[File];
        var times = Best.Of(Rounds,
            () => TazuInteractUtils.Instance.SaveAllSceneData(),
            () => world.Files.Write("bare.dat", bytes));
        Console.WriteLine($"saving {Records:N0} records: {times[0] / times[1]:0.0} times writing the same {bytes.Length / 1000:N0} kB ({times[0]:0} ms)");
    }
}
