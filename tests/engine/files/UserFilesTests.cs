/*
 * Checks what a world's folder holds and who may use it: a test makes Files.Disk fail, or opens a
 * second world on the same folder, and then calls Restart to see what the next run finds.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class UserFilesTests : WorldTest
{
    public UserFilesTests() => Log.Sink = _ => { };

    [Fact]
    public void A_second_copy_is_refused_until_the_first_has_ended()
    {
        var refusal = Assert.Throws<CannotStartException>(() => new World(Folder));
        Assert.Contains("already running", refusal.Message);
        Assert.Same(World, World.Current);
        Restart();
    }

    [Fact]
    public void A_refused_file_leaves_the_old_one_and_is_written_at_closing()
    {
        Assert.True(World.Files.Write("photos/cat", [1, 1]));
        World.Files.Disk = FailingDisk.Full;
        Assert.False(World.Files.Write("photos/cat", [2, 2]));
        // Read already gives the refused bytes, so they are kept aside until a write succeeds,
        // while the disk still has 1, 1.
        Assert.Equal([2, 2], World.Files.Read("photos/cat"));
        Assert.Equal([1, 1], File.ReadAllBytes(Path.Combine(Folder, "photos/cat")));
        Assert.Equal([".lock"], Directory.GetFiles(Folder).Select(Path.GetFileName));

        World.Files.Disk = new Disk();
        World.Close();
        Restart();
        Assert.Equal([2, 2], World.Files.Read("photos/cat"));
    }

    [Fact]
    public void Preferences_that_could_not_be_read_are_not_written_over()
    {
        World.Preferences.Set("seen", 1);
        Restart();
        // With reading refused, "seen" is unknown at the moment "other" is set; writing then would
        // leave a file without "seen".
        World.Files.Disk = new FailingDisk((operation, _) => operation == nameof(Disk.Read));
        World.Preferences.Set("other", 2);
        Restart();
        Assert.Equal(1, World.Preferences.Int("seen"));
    }

    [Theory]
    [InlineData("../elsewhere")]
    [InlineData("/etc/passwd")]
    [InlineData(".lock")]
    public void A_name_never_leads_out_of_the_folder(string name) => Assert.Throws<ArgumentException>(() => World.Files.Read(name));
}
