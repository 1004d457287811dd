using System.Diagnostics;

namespace QuorrinWorld.Tests;

/// <summary>What some tests run in a process of its own, so that they can end it suddenly.</summary>
static class Program
{
    static void Main(string[] words)
    {
        if (words is ["sets", var files, var first]) SaveSetsTests.SaveUntilKilled(files, int.Parse(first));
        if (words is ["evenings", var folder]) new EveningTests(folder).PlayOn();
    }

    /// <summary>Starts this program, kills it some time after its first line, and returns the last number that it printed.</summary>
    public static int RunUntilKilled(int milliseconds, params string[] words)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, .. words]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        var told = int.Parse(process.StandardOutput.ReadLine()!);
        Thread.Sleep(milliseconds);
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line) told = int.Parse(line);
        process.WaitForExit();
        return told;
    }
}
