using System.Diagnostics;

namespace QuorrinWorld.Bench;

/// <summary>Runs a part of the bench in a process of its own, for what happens only once in a process: start, first uses, memory.</summary>
static class Child
{
    /// <summary>The first argument of such a process.</summary>
    public const string Word = "child";

    /// <summary>Starts this program again with these words, and returns the lines that it writes.</summary>
    public static string[] Run(params string[] words) => Run(Start(words));

    public static ProcessStartInfo Start(params string[] words) => Dotnet(typeof(Child).Assembly.Location, [Word, .. words]);

    public static ProcessStartInfo Dotnet(string program, params string[] words) => new("dotnet", [program, .. words])
    {
        RedirectStandardOutput = true,
        Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
    };

    /// <exception cref="InvalidOperationException">The process has failed.</exception>
    public static string[] Run(ProcessStartInfo start)
    {
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{string.Join(' ', start.ArgumentList)} has failed:\n{output}");
        return output.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}
