using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class SaveSetsTests : WorldTest
{
    /// <summary>Set it to a few hundred after a change to <see cref="SaveSets"/>.</summary>
    static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("QUORRIN_KILLS") ?? "36");

    readonly List<string> errors = [];

    public SaveSetsTests()
    {
        Log.Sink = errors.Add;
        Load();
    }

    /// <summary>Such as "cup=1 plate=2".</summary>
    string Content => string.Join(' ', World.Saves.Files.Select(file => $"{file.Key}={file.Value[0]}").Order());

    string SetsFolder => Path.Combine(Folder, SaveSets.FolderName);

    string Folders => string.Join(' ', Directory.GetDirectories(SetsFolder).Select(Path.GetFileName).Order());

    [Fact]
    public void A_set_is_old_or_new_however_suddenly_the_game_ends() => Parallel.For(0, 6, player =>
    {
        var folder = Path.Combine(Folder, $"player{player}");
        var random = TestRun.NewRandom(player);
        var last = 0;
        for (var kill = 0; kill < Kills / 6; kill++)
        {
            var told = Program.RunUntilKilled(random.Next(40), "sets", folder, $"{last + 1}");
            using var files = new UserFiles(folder);
            var sets = new SaveSets(files);
            sets.Load(_ => null);
            var numbers = sets.Files.Values.Select(bytes => int.Parse(Encoding.UTF8.GetString(bytes).Split(' ')[0])).ToList();

            Assert.Equal(6, numbers.Count);
            last = Assert.Single(numbers.Distinct());
            Assert.InRange(last, told, told + 1);
            Assert.Empty(errors);
        }
    });

    [Fact]
    public void Unchanged_files_are_carried_over_without_being_written_or_shared()
    {
        Save("scene/drawing", 7);
        for (byte cup = 1; cup <= 3; cup++) Save("cup", cup);
        var written = new List<string>();
        World.Files.Disk = new FailingDisk((operation, path) =>
        {
            if (operation == nameof(Disk.Write)) written.Add(Path.GetFileName(path));
            return false;
        });
        Save("cup", 4);
        Assert.Equal(["cup", ChecksumList.FileName], written);

        File.WriteAllBytes(Path.Combine(World.Saves.NewestFolder!, "scene/drawing"), [8]);
        StartAgain();
        Assert.Equal("cup=3 scene/drawing=7", Content);
        Assert.Equal("000004 damaged-000005 spare", Folders);
        Assert.Single(errors);
    }

    [Fact]
    public void A_damaged_spare_does_not_get_into_the_next_set()
    {
        Save("plate", 7);
        for (byte cup = 1; cup <= 3; cup++) Save("cup", cup);
        File.WriteAllBytes(Path.Combine(SetsFolder, "spare/plate"), [8]);
        Save("cup", 4);
        StartAgain();
        Assert.Equal("cup=4 plate=7", Content);
    }

    [Fact]
    public void A_list_that_has_lost_a_whole_line_is_damaged()
    {
        Save("cup", 1);
        Save("plate", 1);
        var list = Path.Combine(World.Saves.NewestFolder!, ChecksumList.FileName);
        File.WriteAllText(list, File.ReadAllLines(list)[1] + "\n");
        StartTomorrow();
        Assert.Equal("cup=1", Content);
    }

    [Fact]
    public void A_list_of_an_earlier_version_has_no_lengths()
    {
        Save("cup", 1);
        Save("cup", 2);
        var line = $"{ChecksumList.Of([2])} cup\n";
        var list = Path.Combine(World.Saves.NewestFolder!, ChecksumList.FileName);
        File.WriteAllText(list, line + ChecksumList.Of(Encoding.UTF8.GetBytes(line)) + "\n");
        StartAgain();
        Assert.Equal("cup=2", Content);
    }

    [Fact]
    public void Without_a_whole_set_a_new_world_begins_and_the_damaged_sets_stay()
    {
        Save("cup", 1);
        Save("cup", 2);
        DamageAll("cup");
        StartAgain();
        Assert.Equal("", Content);

        for (byte cup = 3; cup <= 6; cup++) Save("cup", cup);
        Assert.True(World.Saves.Wipe());
        Assert.Equal("000007-wipe damaged-000001 damaged-000002", Folders);
    }

    /// <summary>A backup comes back, and a new world would outlast it. Somebody has tried the game in that folder before.</summary>
    [Theory]
    [InlineData("checksums.txt cup plate")]
    [InlineData("plate cup checksums.txt")]
    public void A_world_that_is_still_being_copied_is_waited_for(string order)
    {
        for (byte set = 1; set <= 3; set++) World.Saves.Save([new("cup", [set, set]), new("plate", [set, set])]);
        var backup = World.Saves.NewestFolder!;
        var copies = order.Split(' ').Select(name => Path.Combine(backup, name)).ToDictionary(path => path, File.ReadAllBytes);
        Directory.Delete(SetsFolder, recursive: true);
        StartAgain();
        Save("cup", 9);
        World.Dispose();
        File.Delete(Path.Combine(Folder, ".lock"));

        Directory.CreateDirectory(backup);
        foreach (var (path, bytes) in copies)
        {
            foreach (var part in new[] { null, bytes[..^1], new byte[bytes.Length] })
            {
                if (part != null) File.WriteAllBytes(path, part);
                var before = FilesOnDisk();
                Assert.Throws<CannotStartException>(() => new World(Folder));
                Assert.Equal(before, FilesOnDisk());
            }
            File.WriteAllBytes(path, bytes);
        }
        Assert.Empty(errors);
        StartAgain();
        Assert.Equal("cup=3 plate=3", Content);
    }

    [Fact]
    public void The_set_before_a_half_copied_one_takes_over_once_nothing_is_copied_any_more()
    {
        Save("cup", 1);
        Save("cup", 2);
        Save("cup", 3);
        Directory.Delete(World.Saves.NewestFolder!, recursive: true);    // hasn't begun to arrive
        LetADayPass(Folder);    // for the other set: some programs give a copy the times of what they copy
        Assert.Throws<CannotStartException>(StartAgain);
        Directory.CreateDirectory(World.Saves.NewestFolder!);
        Assert.Throws<CannotStartException>(StartAgain);
        StartTomorrow();
        Assert.Equal("cup=2", Content);
    }

    [Fact]
    public void A_file_that_a_power_cut_has_left_half_written_is_not_waited_for()
    {
        Save("cup", 1);
        World.Saves.Save([new("cup", [2, 2])]);
        File.WriteAllBytes(Path.Combine(World.Saves.NewestFolder!, "cup"), [2]);
        Assert.Throws<CannotStartException>(StartAgain);
        var uptime = SaveSets.Uptime;
        SaveSets.Uptime = () => TimeSpan.Zero;
        try
        {
            StartAgain();
        }
        finally
        {
            SaveSets.Uptime = uptime;
        }
        Assert.Equal("cup=1", Content);
    }

    /// <summary>The game itself leaves one set, or a gap in the numbers, when it sets a damaged one aside.</summary>
    [Fact]
    public void A_set_that_was_set_aside_is_not_waited_for()
    {
        Save("cup", 1);
        Save("cup", 2);
        DamageAll("cup");
        StartAgain();
        Save("cup", 3);
        StartAgain();
        Assert.Equal("cup=3", Content);

        Save("cup", 4);
        File.WriteAllBytes(Path.Combine(World.Saves.NewestFolder!, "cup"), [99]);
        StartAgain();
        Save("cup", 5);
        Assert.Equal("000003 000005 damaged-000001 damaged-000002 damaged-000004", Folders);
        File.Delete(Path.Combine(World.Saves.NewestFolder!, "cup"));
        Assert.Throws<CannotStartException>(StartAgain);
        StartTomorrow();
        Assert.Equal("cup=3", Content);
    }

    [Fact]
    public void A_game_that_was_killed_after_it_had_set_a_save_aside_starts_again()
    {
        for (byte cup = 1; cup <= 3; cup++) Save("cup", cup);
        File.WriteAllBytes(Path.Combine(World.Saves.NewestFolder!, "cup"), [99]);
        StartAgain();
        Assert.Equal("000002 damaged-000003 spare", Folders);
        StartAgain();
        Assert.Equal("cup=2", Content);
    }

    [Theory]
    [InlineData("Capture/photo.png")]
    [InlineData("saves/spare/cup")]
    public void A_world_of_which_no_set_has_arrived_yet_is_waited_for(string arrived)
    {
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
        var path = Path.Combine(Folder, arrived);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, [1]);
        Assert.Throws<CannotStartException>(() => new World(Folder));
        Assert.Equal([path], FilesOnDisk().Keys);
    }

    [Fact]
    public void A_game_that_was_killed_during_its_very_first_save_starts_again()
    {
        World.Files.Disk = new FailingDisk((operation, _) => operation is nameof(Disk.Move) or nameof(Disk.Delete));
        Assert.False(World.Saves.Save([new("cup", [1])]));
        Assert.NotEmpty(Folders);
        StartAgain();
        Save("cup", 2);
    }

    [Fact]
    public void Whole_sets_that_all_make_no_sense_or_cannot_be_checked_stop_the_game_and_stay()
    {
        Save("cup", 1);
        Save("cup", 2);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Assert.Throws<CannotStartException>(() => World.Saves.Load(_ => start == 0 ? "nonsense" : throw new OutOfMemoryException()));
            World.Close();
        }
        StartAgain();
        Assert.Equal("cup=2", Content);
    }

    /// <summary>On some network disks a lock locks nobody out.</summary>
    [Fact]
    public void A_second_copy_of_the_game_does_not_delete_what_the_first_has_saved()
    {
        Save("cup", 1);
        var late = new SaveSets(World.Files);
        late.Load(_ => null);
        for (byte cup = 2; cup <= 5; cup++) Save("cup", cup);
        Assert.False(late.Save([new("cup", [9])]));
        StartAgain();
        Assert.Equal("cup=5", Content);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_fallback_goes_back_past_a_wipe(bool oldSetsAreLeft)
    {
        Save("gift", 1);
        Save("cup", 1);
        if (oldSetsAreLeft) World.Files.Disk = new FailingDisk((_, path) => !path.Contains("spare") && !path.Contains("wipe"));
        Assert.True(World.Saves.Wipe(kept: "gift"));
        Assert.Equal(oldSetsAreLeft, Folders.Contains("000002"));
        StartAgain();
        Assert.Equal("gift=1", Content);

        DamageAll("gift");
        for (var start = 0; start < 2; start++)
        {
            StartAgain();
            Assert.Equal("", Content);
        }
    }

    [Fact]
    public void A_set_that_the_wipe_could_not_delete_does_not_come_back()
    {
        Save("cup", 1);
        World.Files.Disk = new FailingDisk((operation, path) => operation == nameof(Disk.Delete) && path.EndsWith("000001"));
        Assert.True(World.Saves.Wipe());
        for (byte plate = 1; plate <= 2; plate++) Save("plate", plate);

        DamageAll("plate");
        StartAgain();
        Assert.Equal("", Content);
    }

    /// <summary>A set that was restored from a backup may be read-only, and becomes the spare in its turn.</summary>
    [Fact]
    public void A_spare_that_can_be_neither_written_nor_deleted_costs_no_save()
    {
        for (byte cup = 1; cup <= 3; cup++) Save("cup", cup);
        var mark = Path.Combine(SetsFolder, "spare", "read-only");
        File.WriteAllText(mark, "");
        World.Files.Disk = new FailingDisk((_, path) => path.Contains("spare") && File.Exists(mark));
        World.Saves.Save([new("cup", [4])]);
        World.Close();
        StartAgain();
        Assert.Equal("cup=4", Content);
    }

    [Fact]
    public void A_folder_in_the_place_of_a_file_is_damage_and_no_failed_read()
    {
        Save("cup", 1);
        Save("cup", 2);
        var cup = Path.Combine(World.Saves.NewestFolder!, "cup");
        File.Delete(cup);
        Directory.CreateDirectory(cup);
        StartTomorrow();
        Assert.Equal("cup=1", Content);
    }

    [Fact]
    public void Whichever_step_of_a_save_fails_the_disk_has_what_the_caller_was_told()
    {
        for (byte step = 1; step < 15; step++)
        {
            for (var set = 0; set < 3; set++) World.Saves.Save([new("cup", [0]), new("scene/plate", [0])]);
            var steps = 0;
            World.Files.Disk = new FailingDisk((_, _) => ++steps == step);
            var isSaved = World.Saves.Save([new("cup", [step]), new("scene/plate", [step])]);
            Assert.Equal(isSaved, step > 7);
            if (!isSaved) Assert.DoesNotContain("spare", Folders);

            StartAgain();
            Assert.Equal(isSaved ? $"cup={step} scene/plate={step}" : "cup=0 scene/plate=0", Content);
        }
    }

    [Fact]
    public void A_read_that_fails_once_is_repeated()
    {
        Save("cup", 1);
        Save("cup", 2);
        Restart();
        var reads = 0;
        World.Files.Disk = new FailingDisk((operation, _) => operation == nameof(Disk.Read) && ++reads % 2 == 1);
        Load();
        Assert.Equal("cup=2", Content);
        Assert.Empty(errors);
    }

    /// <summary>Saves one set after another, and prints the number of each when it is safe.</summary>
    internal static void SaveUntilKilled(string folder, int first)
    {
        var sets = new SaveSets(new UserFiles(folder));
        sets.Load(_ => null);
        for (var number = first; ; number++)
        {
            var bytes = Encoding.UTF8.GetBytes($"{number} " + new string('x', number * 977 % 20000));
            if (!sets.Save(Enumerable.Range(0, 6).Select(i => KeyValuePair.Create($"scene{i % 2}/{i}.dat", bytes)))) return;
            Console.WriteLine(number);
        }
    }

    void DamageAll(string name)
    {
        foreach (var file in Directory.GetFiles(SetsFolder, name, SearchOption.AllDirectories)) File.WriteAllBytes(file, [99]);
    }

    Dictionary<string, byte[]> FilesOnDisk() =>
        Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).ToDictionary(path => path, File.ReadAllBytes);

    void Load() => World.Saves.Load(_ => null);

    void StartAgain()
    {
        Restart();
        Load();
    }

    void StartTomorrow()
    {
        LetADayPass(Folder);
        StartAgain();
    }

    /// <summary>For the saves of a world: nothing is being copied into them any more.</summary>
    internal static void LetADayPass(string world)
    {
        foreach (var set in Directory.GetDirectories(Path.Combine(world, SaveSets.FolderName)))
            Directory.SetLastWriteTimeUtc(set, Directory.GetLastWriteTimeUtc(set).AddDays(-1));
    }

    void Save(string name, byte content) => Assert.True(World.Saves.Save([new(name, [content])]));
}
