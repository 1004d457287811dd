/*
 * Makes the disk, the tables or the records in memory fail at a chosen moment, and checks that the
 * cup is on the shelf after a new start. The constructor puts it there; some tests then leave the
 * room to save it before the fault, others let the fault hit the save itself. Disk faults come
 * from swapping World.Files.Disk, and a new Disk ends them. RethrowFaults is turned off where the
 * game's own answer to a fault is tested, and the log is then often checked for the report.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The disk fails, or the game's own code does, and the child loses nothing that was saved.</summary>
public class SaveFailureTests : RoomTest
{
    readonly List<string> log = [];

    public SaveFailureTests()
    {
        // Leaving once writes a set from before the cup is moved, so a start from an outdated set
        // would not find it on the shelf.
        Leave();
        Enter(Room);
        Put("cup", -4, 2.5f);
        Log.Sink = log.Add;
    }

    string[] FilesOnDisk => [.. Directory.GetFiles(Path.Combine(Folder, SaveSets.FolderName), "*", SearchOption.AllDirectories).Order()];

    [Theory]
    [InlineData("full", "closing on the map")]
    [InlineData("full", "the next save")]
    [InlineData("read-only", "closing on the map")]
    public void A_refused_save_is_reported_and_written_at_the_next_chance(string disk, string chance)
    {
        // The two refused saves below must give one report each, and the room is left all the
        // same.
        World.Files.Disk = disk == "full" ? FailingDisk.Full : FailingDisk.ReadOnly;
        Assert.False(Game.LeaveScene());
        Assert.False(PlayerManager.Instance.Save2Local());
        Assert.Null(Game.CurScene);
        Assert.Equal(2, log.Count(Log.IsProblem));
        Assert.DoesNotContain(FilesOnDisk, file => file.Contains("spare"));

        World.Files.Disk = new Disk();
        // A save of the gifts alone must also bring along the room that was refused before.
        if (chance == "the next save") Assert.True(TazuInteractUtils.Instance.SaveGiftData());
        else World.Close();
        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    [Fact]
    public void A_failed_wipe_leaves_the_world_as_it_was()
    {
        Leave();
        World.Files.Disk = FailingDisk.Full;
        Assert.False(TazuInteractUtils.Instance.ClearLocalDirty());
        World.Files.Disk = new Disk();
        // Entering again shows that the wipe spared the world in memory; the new start below shows
        // the same for the disk.
        Enter(Room);
        Assert.StartsWith("shelf", Where("cup"));

        World.Close();
        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    [Fact]
    public void A_world_that_cannot_be_read_stops_the_game_and_is_there_the_next_time()
    {
        Leave();
        var before = FilesOnDisk;
        Restart();
        // Only reading scene.dat fails; all other work on the disk goes on.
        World.Files.Disk = new FailingDisk((operation, path) => operation == nameof(Disk.Read) && path.EndsWith("scene.dat"));
        Log.RethrowFaults = false;
        Assert.Throws<CannotStartException>(Open);
        World.Close();
        // The same names in the same folders mean that no set was put aside or deleted because of
        // a failed read.
        Assert.Equal(before, FilesOnDisk);

        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    /// <summary>Otherwise too little memory, or a damaged program, would set the save aside.</summary>
    [Fact]
    public void Only_the_save_itself_can_make_no_sense()
    {
        Leave();
        Log.RethrowFaults = false;
        // Here the game's table is broken and the save is sound, so the exception must come
        // through instead of being taken for nonsense in the save.
        DataManager.Instance.p_tazuRole!.Dict[1] = null!;
        Assert.Throws<NullReferenceException>(() => SaveSense.FindNonsense(new SaveFiles(World.Saves.Files)));
    }

    [Fact]
    public void Nonsense_in_memory_is_not_written()
    {
        Leave();
        // The Leave above has saved the cup on the shelf; what follows spoils only the records in
        // memory.
        Enter(Room);
        // No unit was given the number 999, so the record points at nothing and the whole save is
        // refused.
        RecordOf("table").PosDirty[999] = new(21, HoldId.Polygon, default);
        Log.RethrowFaults = false;
        Assert.False(Game.LeaveScene());
        Assert.Single(log, line => line.Contains("has no identity"));

        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    /// <summary>Every later set would carry the file over, until no sound set is left.</summary>
    [Fact]
    public void Nonsense_in_a_file_that_is_saved_by_itself_is_not_written_either()
    {
        Leave();
        Log.RethrowFaults = false;
        TazuActivityManager.Instance.ActivitySaveProfile!.ActSaveDataDict[1001] = null!;
        // The results are not checked, here or in the next line: what counts is that the next
        // start still finds a sound world.
        TazuInteractUtils.Instance.SaveActivityData();
        PlayerManager.Instance.Save2Local();

        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_holder_that_forgets_to_record_a_departure_does_not_cost_the_evening(bool isInMidScene)
    {
        // The cup lies on the shelf, and now the table's record claims it too. Unlike the nonsense
        // above, this must not stop the save: it succeeds, reports one problem and keeps the
        // shelf.
        RecordOf("table").PosDirty[Thing("cup").UnitIndex.InsId] = new(Thing("cup").TazuUnitCfg.id, HoldId.Polygon, default);
        Log.RethrowFaults = false;
        Assert.True(isInMidScene ? TazuInteractUtils.Instance.SaveAll() : Game.LeaveScene());
        Assert.Single(log, Log.IsProblem);

        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    /// <summary>As by a hole in the program file: the shelf's holder can't be built, or what lies on the shelf.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_room_that_cannot_be_built_in_full_is_not_saved(bool isHolder)
    {
        // Both rows are looked up while the room stands. Leave then writes a good set before
        // either is broken.
        var holder = Thing("shelf").GetTargetBehaviourDecorator<TazuHolderDecorator>()!.HolderBehaviourCfg;
        var thing = Thing("cup").TazuUnitCfg;
        Leave();
        if (isHolder) holder.GetType().GetProperty(nameof(holder.validUnitIds))!.SetValue(holder, null);
        else thing.GetType().GetProperty(nameof(thing.unitScale))!.SetValue(thing, null);
        Log.RethrowFaults = false;
        Enter(Room);
        // The cup is missing in both cases, whether it or its holder failed. Saving now would
        // write a room without it, so LeaveScene has to refuse.
        Assert.DoesNotContain(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg == thing);
        Assert.False(Game.LeaveScene());

        StartAgain();
        Assert.StartsWith("shelf", Where("cup"));
    }

    /// <summary>
    /// Works only for a unit with exactly one record, and that of a NormalHolderDirty; others
    /// throw.
    /// </summary>
    static NormalHolderDirty RecordOf(string holder) => (NormalHolderDirty)Thing(holder).DirtyData.DirtyDatas.Values.Single();

    /// <summary>
    /// Does not leave the room or close the world first; a test that wants the save made on closing
    /// calls World.Close before it.
    /// </summary>
    void StartAgain()
    {
        Restart();
        Open();
        Enter(Room);
    }
}
