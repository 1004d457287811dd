namespace QuorrinWorld.Bench;

/// <summary>An empty folder that is deleted afterwards.</summary>
sealed class TempFolder : IDisposable
{
    /// <summary>For worlds that save nothing. A world locks its folder, so two benches can't share one.</summary>
    public static TempFolder OfProcess => field ??= DeletedAtExit();

    public string Path { get; } = Directory.CreateTempSubdirectory("bench-").FullName;

    public void CopyTo(TempFolder other)
    {
        foreach (var file in Directory.EnumerateFiles(Path, "*", SearchOption.AllDirectories))
        {
            var copy = System.IO.Path.Combine(other.Path, System.IO.Path.GetRelativePath(Path, file));
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);

    public static TempFolder DeletedAtExit()
    {
        var folder = new TempFolder();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Dispose();
        return folder;
    }
}
