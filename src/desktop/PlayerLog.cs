using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Where log lines go while a family plays: errors to the console, everything else (the analytics events) to a file
/// beside the saves.
/// </summary>
sealed class PlayerLog(string folder, TextWriter console)
{
    public const string FileName = "analytics.log";

    /// <summary>In bytes. A longer file replaces the one before it, so years of play take twice this at most.</summary>
    public const int Longest = 1 << 20;

    readonly Lock writing = new();

    public void Write(string line)
    {
        if (Log.IsProblem(line))
        {
            console.WriteLine(line);
            return;
        }
        lock (writing) Append(line);
    }

    void Append(string line)
    {
        var file = new FileInfo(Path.Combine(folder, FileName));
        try
        {
            Directory.CreateDirectory(folder);
            if (file.Exists && file.Length > Longest) File.Move(file.FullName, file.FullName + ".old", overwrite: true);
            File.AppendAllText(file.FullName, line + "\n");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A lost count harms nobody, and the next save reports a disk that is full or read-only.
        }
    }
}
