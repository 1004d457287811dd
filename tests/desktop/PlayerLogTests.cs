/*
 * Writes lines to a PlayerLog and checks where they end up. Lines of errors and faults go to the
 * console and the problems file, others to the log file.
 */
using QuorrinWorld.Desktop;

namespace QuorrinWorld.Tests;

public class PlayerLogTests : WorldTest
{
    readonly StringWriter console = new() { NewLine = "\n" };

    string LogFile => Path.Combine(Folder, PlayerLog.FileName);

    [Fact]
    public void Only_problems_reach_the_console()
    {
        var log = new PlayerLog(Folder, console);
        foreach (var line in new[] { "count: start", "error: no cup", "fault: the cup fell" }) log.Write(line);

        Assert.Equal("error: no cup\nfault: the cup fell\n", console.ToString());
        Assert.Equal(console.ToString(), File.ReadAllText(Path.Combine(Folder, PlayerLog.ProblemsName)));
        Assert.Equal(["count: start"], File.ReadAllLines(LogFile));
    }

    [Fact]
    public void The_file_does_not_grow_for_ever()
    {
        var log = new PlayerLog(Folder, console);
        for (var evening = 0; evening < 3; evening++) log.Write(new string('x', PlayerLog.Longest));
        log.Write("count: start");

        // Each long line fills the file by itself. The full file moves to .old and replaces the
        // one before, so just one line remains there.
        Assert.Equal(["count: start"], File.ReadAllLines(LogFile));
        Assert.Single(File.ReadAllLines(LogFile + ".old"));
    }
}
