/*
 * Fills a game's table of changed units up to 5,000 records, then times a full save against a
 * plain write of the same bytes. The ratio thus shows what the save costs beyond writing its file.
 */
using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>How long a large world takes to save.</summary>
static class Saving
{
    public const string Word = "save";

    const int Room = 40, Records = 5_000;

    /// <summary>As many as in an evening: the code is compiled at its best only after some.</summary>
    const int Rounds = 30;

    public static void Measure()
    {
        using var played = new BenchGame($"scene {Room}");
        var world = played.World;
        const int Holder = 2005001;
        var game = TazuInteractManager.Instance;
        // Counts what the game has changed already, so the loop adds only the missing records.
        while (game.UnitDirtyDict.Count < Records)
        {
            var insId = TazuIndex.CreateNew(Room).InsId;
            var record = new AreaDropperHolderDirty(Holder);
            for (var i = 0; i < 3; i++) record.PosDirty.Add(TazuIndex.CreateNew(Room).InsId, new(Room, 2, new Vector3(i, 1.25f, 0)));
            var unit = new UnitDirtyData(new TazuIndex { InsId = insId }) { [Holder] = record };
            game.UnitDirtyDict.Add(insId, unit);
        }
        const string File = "scene/scene.dat";
        // Has to come before the timing: the lookup below needs the bytes of a finished save, and
        // the bare write repeats them.
        TazuInteractUtils.Instance.SaveAllSceneData();
        var bytes = world.Saves.Files[File];
        var times = Best.Of(Rounds,
            () => TazuInteractUtils.Instance.SaveAllSceneData(),
            () => world.Files.Write("bare.dat", bytes));
        Console.WriteLine($"saving {Records:N0} records: {times[0] / times[1]:0.0} times writing the same {bytes.Length / 1000:N0} kB "
            + $"({times[0]:0} ms)");
    }
}
