using System.Numerics;
using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class SaveLayoutTests : PlayTest
{
    const int Room = 1, Attic = 2, Cup = 101, Bear = 111001, Shelf = 2006001, Lift = 2090001;

    static readonly SaveEntry<List<Vector3>> Drawing = new("scene/board/101.dat", "lines");

    public SaveLayoutTests()
    {
        Toys.Unit(Cup, "cup", default, []);
        Toys.Add(new Data.tazuRoleItem { id = 20001, tazuUnitId = Bear, isRealRole = 1 });
        Toys.Scene(Room, Cup, Cup, Cup);
        Toys.Scene(Attic);
        Open();
        Enter(Room);
    }

    static TazuInteractUtils Utils => TazuInteractUtils.Instance;

    string TextOf(string file) => Encoding.UTF8.GetString(World.Saves.Files[file]);

    [Fact]
    public void Each_map_is_one_JSON_text()
    {
        Hold(Shelf, holder: 1, new TazuIndex { InsId = 2, Uid = Cup });
        Leave();
        var index = new KeyValueFile(World.Saves.Files["Index.dat"]);
        Assert.Equal(("3", """{"1":[1,2,3]}"""), (index.Text("indexgenerator"), index.Text("scenerootind")));
        Assert.StartsWith("""{"101":[{"InsId":1,"Uid":101,"RootInd":0,"SameId":0},""", index.Text("indexdict"));
        Assert.Equal(""":{"1":0}""" + "\n", TextOf("CamDirty.dat"));
        Assert.Equal("""
            :{"1":{"InsId":1,"DirtyDatas":{"2006001":{
            "$type":"com.orbelin.apps.TazuInteract.NormalHolderDirty, QuorrinWorld.Game",
            "PosDirty":{"2":{"key":101,"value1":0,"value2":{"x":0,"y":0,"z":0}}},"DirtyType":2006,"BehaviourID":2006001}}}}
            """.ReplaceLineEndings("") + "\n", TextOf("scene/scene.dat"));
    }

    [Fact]
    public void A_world_from_before_the_unit_numbers_changed_is_not_trusted()
    {
        Leave();
        var files = World.Saves.Files.ToDictionary();
        Assert.Null(SaveSense.FindNonsense(new SaveFiles(files)));

        var lines = TextOf("Index.dat").Split('\n').Where(line => !line.StartsWith("edition", StringComparison.Ordinal));
        files["Index.dat"] = Encoding.UTF8.GetBytes(string.Join('\n', lines));
        Assert.Contains("earlier edition", SaveSense.FindNonsense(new SaveFiles(files)));
    }

    /// <summary>Also with a role table that has lost its rows: only the save says who is a character.</summary>
    [Fact]
    public void A_friend_in_two_scenes_makes_sense_whatever_the_content_says()
    {
        var bear = TazuIndex.CreateNew(Bear);
        Hold(Shelf, holder: 1, bear);
        Hold(Shelf, holder: 2, bear);
        Leave();
        var files = World.Saves.Files.ToDictionary();
        var roles = new KeyValueFile(files["role.dat"]);
        roles.Set(nameof(ERoleType.INIT_ANIMAL_ROLE), $"[{bear.InsId}]");
        files["role.dat"] = roles.ToBytes();

        Data.DataManager.Instance.p_tazuRole!.Dict.Clear();
        Assert.Null(SaveSense.FindNonsense(new SaveFiles(files)));
    }

    [Theory]
    [InlineData("Index.dat", "edition:1", "edition:2")]
    [InlineData("Player.dat", "1.0.0", "1.0.1")]
    [InlineData("scene/scene.dat", "NormalHolderDirty", "FlyingCarpetDirty")]
    public void A_world_that_a_newer_game_has_saved_stops_this_one_and_stays_as_it_is(string file, string now, string then)
    {
        Hold(Shelf, holder: 1, new TazuIndex { InsId = 2, Uid = Cup });
        PlayerManager.Instance.Save2Local();
        Leave();
        Assert.Contains(now, TextOf(file));
        World.Saves.Save([new(file, Encoding.UTF8.GetBytes(TextOf(file).Replace(now, then)))]);
        var sets = Sets();
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Assert.Throws<CannotStartException>(Open);
            World.Close();
        }
        Assert.Equal(sets, Sets());

        string[] Sets() => [.. Directory.GetFiles(Path.Combine(Folder, SaveSets.FolderName), "*", SearchOption.AllDirectories).Order()];
    }

    [Fact]
    public void A_drawing_goes_into_the_set_of_its_scene_and_stays_until_the_wipe()
    {
        var board = new Listeners(this);
        board.On(Events.BEFORM_SAVE_SCENE_DIRTY_DATA, () => Utils.Save(Drawing, [Vector3.One]));
        var sets = Directory.GetDirectories(Path.GetDirectoryName(World.Saves.NewestFolder)!).Length;
        Leave();
        Assert.Equal(sets + 1, Directory.GetDirectories(Path.GetDirectoryName(World.Saves.NewestFolder)!).Length);
        board.End();

        CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts[7] = 2;
        Utils.SaveGiftData();
        Enter(Attic);
        Reopen();
        Assert.Equal([Vector3.One], Utils.Load(Drawing));

        Assert.True(Utils.ClearLocalDirty());
        Assert.Equal(["TazuGift.dat"], World.Saves.Files.Keys);
        Assert.Equal("""CommonGift:{"ReceivedGifts":{"7":2}}""" + "\n", TextOf("TazuGift.dat"));
    }

    [Fact]
    public void An_identity_that_nothing_in_the_save_names_is_gone_after_the_next_start()
    {
        var (held, lost) = (TazuIndex.CreateNew(Cup), TazuIndex.CreateNew(Cup));
        Hold(Shelf, holder: 1, held);
        Reopen();
        Assert.True(TazuIndex.TryFindIndByInsId(held.InsId, out _));
        Assert.False(TazuIndex.TryFindIndByInsId(lost.InsId, out _));
    }

    [Fact]
    public void Progress_in_an_activity_ends_with_its_world()
    {
        var progress = new Progress();
        TazuActivityManager.Instance.ActivitySaveProfile!.ActSaveDataDict[1001] = progress;
        Assert.True(Utils.ClearLocalDirty());
        Assert.True(progress.HasEnded);
        Assert.Empty(TazuActivityManager.Instance.ActivitySaveProfile!.ActSaveDataDict);
    }

    sealed class Progress : IActivitySaveData
    {
        public bool HasEnded { get; private set; }

        public void SetActivityCfgId(int id) { }

        public void Dispose() => HasEnded = true;
    }

    [Fact]
    public void With_the_switch_off_nothing_is_written()
    {
        var newest = World.Saves.NewestFolder;
        Utils.SAVE_DATA_SWTICH = false;
        Utils.SaveGiftData();
        Leave();
        Assert.Equal(newest, World.Saves.NewestFolder);
    }

    [Theory]
    [InlineData(Cup, Shelf, false, false)]
    [InlineData(Bear, Shelf, false, true)]
    [InlineData(Cup, Lift, false, true)]
    [InlineData(Cup, Shelf, true, true)]
    public void Two_records_may_name_a_character_a_traveller_or_what_a_deleted_unit_held(int row, int kind, bool isDeleted, bool makesSense)
    {
        var held = TazuIndex.CreateNew(row);
        Hold(kind, holder: 1, held);
        Hold(kind, holder: isDeleted ? TazuIndex.CreateNew(Cup).InsId : 2, held);
        Log.RethrowFaults = false;
        Log.Sink = _ => { };
        Assert.Equal(makesSense, Utils.SaveAll());
    }

    /// <summary>The check before a save looks at the objects, and must find there what it would find in their texts.</summary>
    [Theory]
    [InlineData("a ring")]
    [InlineData("a door's record with contents")]
    [InlineData("the records of another unit")]
    public void Nonsense_in_memory_never_gets_to_the_disk(string what)
    {
        var newest = World.Saves.NewestFolder;
        Hold(Shelf, holder: 1, new TazuIndex { InsId = 2, Uid = Cup });
        var record = Game.UnitDirtyDict[1][Shelf]!;
        if (what == "a ring") Hold(Shelf, holder: 2, new TazuIndex { InsId = 1, Uid = Cup });
        if (what == "a door's record with contents") Game.UnitDirtyDict[1][7015001] = record;
        if (what == "the records of another unit") Game.UnitDirtyDict[3] = Game.UnitDirtyDict[1];

        Log.RethrowFaults = false;
        Log.Sink = _ => { };
        Assert.False(Utils.SaveAll());
        Assert.Equal(newest, World.Saves.NewestFolder);
    }

    static void Hold(int behaviourId, int holder, TazuIndex held)
    {
        var record = (NormalHolderDirty)RecordClasses.Create(behaviourId);
        record[held.InsId] = new(held.Uid, HoldId.Point, default);
        Game.UnitDirtyDict[holder] = new UnitDirtyData(holder) { [behaviourId] = record };
    }
}
