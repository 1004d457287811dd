using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Where log lines go while a family plays: the analytics events to one file beside the saves, errors to another and
/// to the console. A game that was started by a double click has no console.
/// </summary>
sealed class PlayerLog(string folder, TextWriter console)
{
    public const string FileName = "analytics.log", ProblemsName = "errors.log";

    /// <summary>In bytes. A longer file replaces the one before it, so years of play take twice this at most.</summary>
    public const int Longest = 1 << 20;

    readonly Lock writing = new();

    public void Write(string line)
    {
        var isProblem = Log.IsProblem(line);
        if (isProblem) console.WriteLine(line);
        lock (writing) Append(isProblem ? ProblemsName : FileName, line);
    }

    void Append(string name, string line)
    {
        var file = new FileInfo(Path.Combine(folder, name));
        try
        {
            Directory.CreateDirectory(folder);
            if (file.Exists && file.Length > Longest) File.Move(file.FullName, file.FullName + ".old", overwrite: true);
            File.AppendAllText(file.FullName, line + "\n");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The disk is full or read-only, and there is no other log in which to say so.
        }
    }
}
