using QuorrinWorld.Tests.Interact;

namespace QuorrinWorld.Tests.Framework;

/// <summary>Disks fail, and children pull plugs.</summary>
public class DamagedFilesTests : RoomTest
{
    static readonly Dictionary<string, Func<byte[], byte[]?>> Damages = new()
    {
        ["missing"] = _ => null,
        ["empty"] = _ => [],
        ["cut in half"] = bytes => bytes[..(bytes.Length / 2)],
        ["random"] = bytes => [.. bytes.Select((_, i) => (byte)(i * 7919 >> 3))],
    };

    /// <summary>What the game has saved, beside what the test itself has put there.</summary>
    List<string> SavedFiles => [.. Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
        .Where(file => Path.GetRelativePath(Folder, file) is not ['.', ..] and var name && !name.StartsWith("content") && !name.StartsWith("built"))];

    [Fact]
    public void The_game_starts_whichever_file_is_damaged()
    {
        Put("cup", -4, 2.5f);
        World.Close();
        var saved = SavedFiles.ToDictionary(file => file, File.ReadAllBytes);
        Assert.Contains(saved.Keys, file => file.EndsWith("Player.dat"));
        Assert.True(saved.Count > 3, string.Join(' ', saved.Keys));

        foreach (var (file, bytes) in saved)
        {
            foreach (var (name, damage) in Damages)
            {
                SavedFiles.ForEach(File.Delete);
                foreach (var (other, whole) in saved) File.WriteAllBytes(other, whole);
                if (damage(bytes) is { } damaged) File.WriteAllBytes(file, damaged);
                else File.Delete(file);
                try
                {
                    Restart();
                    Open();
                    Enter(Room);
                    Ticks(5);
                    Assert.NotNull(Thing("shelf"));
                    Leave();
                }
                catch (Exception fault)
                {
                    Assert.Fail($"{Path.GetFileName(file)} {name}: {fault}");
                }
            }
        }
    }
}
