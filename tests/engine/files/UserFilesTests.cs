using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class UserFilesTests : WorldTest
{
    /// <summary>Set it to a few hundred after a change of the way in which sets are saved.</summary>
    static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "36");

    [Fact]
    public void A_set_is_old_or_new_however_suddenly_the_game_ends() => Parallel.For(0, 6, player =>
    {
        var folder = Path.Combine(Folder, $"player{player}");
        var random = TestRun.NewRandom(player);
        var last = 0;
        for (var kill = 0; kill < Kills / 6; kill++)
        {
            var told = Program.RunUntilKilled(random.Next(40), "sets", folder, $"{last + 1}");
            var files = new UserFiles(folder);
            var names = files.List("scene0").Concat(files.List("scene1")).Concat(new[] { "only0", "only1", "only2" }.Where(files.Exists));
            var numbers = names.Select(name => int.Parse(Encoding.UTF8.GetString(files.Read(name)!).Split(' ')[0])).ToList();

            Assert.Equal(7, numbers.Count);
            last = Assert.Single(numbers.Distinct());
            Assert.InRange(last, told, told + 1);
            Assert.True(files.Exists($"only{last % 3}"));
        }
    });

    [Fact]
    public void When_the_disk_refuses_one_file_the_others_stay_as_they_were()
    {
        Assert.True(World.Files.Save(new Dictionary<string, byte[]?> { ["cup"] = [1], ["plate"] = [1] }));
        Assert.False(World.Files.Save(new Dictionary<string, byte[]?> { ["cup"] = [2], ["plate"] = null, [new string('x', 300)] = [2] }));

        var files = new UserFiles(Folder);
        Assert.Equal((1, 1), (files.Read("cup")![0], files.Read("plate")![0]));
        Assert.True(files.Save(new Dictionary<string, byte[]?> { ["cup"] = [3], ["plate"] = null }));
        Assert.Equal((3, false), (files.Read("cup")![0], files.Exists("plate")));
    }

    [Theory]
    [InlineData("../elsewhere")]
    [InlineData("/etc/passwd")]
    [InlineData("a/.whole")]
    public void A_name_never_leads_out_of_the_folder(string name) =>
        Assert.Throws<ArgumentException>(() => World.Files.Read(name));

    /// <summary>Saves one set after another, each a little different from the last, and tells after each which one is safe.</summary>
    internal static void SaveSets(string folder, int first)
    {
        var files = new UserFiles(folder);
        for (var number = first; ; number++)
        {
            var set = new Dictionary<string, byte[]?>();
            for (var i = 0; i < 6; i++) set[$"scene{i % 2}/{i}.dat"] = Encoding.UTF8.GetBytes($"{number} " + new string('x', number * 977 % 20000));
            set[$"only{number % 3}"] = Encoding.UTF8.GetBytes($"{number} ");
            set[$"only{(number + 2) % 3}"] = null;
            if (!files.Save(set)) return;
            Console.WriteLine(number);
        }
    }
}
