using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Builds all drawings. Only new and changed files are read; the others come from a cache that the last run left.</summary>
sealed class Drawings(ContentFolder content, string pagesFolder, bool isSharp, Faults faults)
{
    // Another builder may read drawings differently
    static readonly string version = $"{typeof(Drawings).Module.ModuleVersionId} {typeof(NodePlan).Module.ModuleVersionId}";

    // Among the pages, so that whoever deletes those deletes the cache too
    readonly string cacheFile = Path.Combine(pagesFolder, "drawings.cache");

    public static bool Is(ContentFile file) => file.Ending == ".svg" && !AlphabetFile.Is(file);

    /// <summary>All readable drawings, in the order of their files.</summary>
    public List<BuiltDrawing> BuildAll(Progress progress)
    {
        var files = content.Files.Where(Is).ToList();
        var cached = ReadCache().Where(drawing => drawing.IsSharp || !isSharp).ToDictionary(drawing => drawing.Source);
        var built = files.Select(cached.GetValueOrDefault).ToArray();
        var changed = Enumerable.Range(0, files.Count).Where(i => built[i] == null).ToList();
        progress.ForEach("painting drawings", changed, i => built[i] = BuiltDrawing.Make(content, files[i], pagesFolder, isSharp, faults));

        var drawings = built.OfType<BuiltDrawing>().ToList();
        // A drawing with a fault is read again, so that the next run reports the fault too
        if (changed.Count > 0) WriteCache(drawings.FindAll(drawing => !faults.AreIn(drawing.Source.Path)));
        return drawings;
    }

    /// <summary>Makes sure that the pages of one drawing exist at double density, for whoever enlarges it.</summary>
    public void Sharpen(PagePlan page)
    {
        if (File.Exists(Path.Combine(pagesFolder, page.File) + Assets.SharpEnding)) return;
        var folder = page.File[..page.File.IndexOf('/')];
        var source = content.Files.First(file => Is(file) && BuiltDrawing.FolderOf(file) == folder);
        BuiltDrawing.Make(content, source, pagesFolder, isSharp: true, faults);
    }

    /// <summary>Empty when the cache is missing, damaged, or written by another builder.</summary>
    List<BuiltDrawing> ReadCache()
    {
        if (!File.Exists(cacheFile)) return [];
        try
        {
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(cacheFile)));
            return reader.ReadString() == version ? reader.ReadList(BuiltDrawing.Read) : [];
        }
        catch (Exception fault) when (fault is IOException or FormatException or ArgumentException)
        {
            return [];
        }
    }

    void WriteCache(List<BuiltDrawing> drawings)
    {
        Directory.CreateDirectory(pagesFolder);
        using var writer = new BinaryWriter(new BufferedStream(File.Create(cacheFile), 1 << 16));
        writer.Write(version);
        writer.WriteList(drawings, (to, drawing) => drawing.Write(to));
    }
}
