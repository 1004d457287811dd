namespace QuorrinWorld.Builder;

/// <summary>A file that somebody wrote, drew or recorded.</summary>
/// <param name="Path">Below the content folder, with slashes.</param>
readonly record struct ContentFile(string Path, long Length, DateTime Changed)
{
    /// <summary>The path without its ending, by which the game asks for the file.</summary>
    public string Address => Path[..^Ending.Length];

    public string Ending => System.IO.Path.GetExtension(Path);

    public string Folder => Path[..Math.Max(0, Path.LastIndexOf('/'))];

    public static ContentFile Read(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadInt64(), new DateTime(reader.ReadInt64(), DateTimeKind.Utc));

    public void Write(BinaryWriter writer)
    {
        writer.Write(Path);
        writer.Write(Length);
        writer.Write(Changed.Ticks);
    }
}

/// <summary>A folder directly below <see cref="ContentFolder.Scenes"/> that has a scene row somewhere in it.</summary>
/// <param name="Name">The folder's name: "apartment".</param>
/// <param name="Scenes">The numbers of its scenes.</param>
sealed record PlaceFolder(string Name, List<int> Scenes);

/// <summary>The files of the content folder, sorted by path so that every build is the same.</summary>
sealed class ContentFolder
{
    /// <summary>The folder of the places, and of the stock that they share.</summary>
    public const string Scenes = "tazuscenedata";

    public ContentFolder(string path)
    {
        Path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(path));
        Files = new DirectoryInfo(Path).EnumerateFiles("*", SearchOption.AllDirectories)
            .Select(file => new ContentFile(file.FullName[(Path.Length + 1)..].Replace('\\', '/'), file.Length, file.LastWriteTimeUtc))
            .Where(file => !IsIgnored(file.Path))
            .OrderBy(file => file.Path, StringComparer.Ordinal)
            .ToList();
    }

    /// <summary>Found on first use: a build that has nothing to do reads no file.</summary>
    OrderedDictionary<string, PlaceFolder> PlacesByName => field ??= FindPlaces();

    OrderedDictionary<string, PlaceFolder> FindPlaces()
    {
        var places = new OrderedDictionary<string, PlaceFolder>();
        foreach (var rows in With(".rows"))
        {
            if (FolderBelowScenes(rows.Path) is not { } folder) continue;
            foreach (var line in WrittenLine.ReadAll(this, rows))
            {
                if (line.Words is not ["scene", var number, ..] || !int.TryParse(number, out var scene)) continue;
                places.TryAdd(folder, new PlaceFolder(folder, []));
                places[folder].Scenes.Add(scene);
            }
        }
        return places;
    }

    public IEnumerable<PlaceFolder> Places => PlacesByName.Values;

    static string? FolderBelowScenes(string path)
    {
        const string Start = Scenes + "/";
        var end = path.StartsWith(Start, StringComparison.Ordinal) ? path.IndexOf('/', Start.Length) : -1;
        return end < 0 ? null : path[Start.Length..end];
    }

    /// <summary>The place that a file or an address belongs to, such as "apartment"; null for the shared stock.</summary>
    public string? PlaceOf(string path) => FolderBelowScenes(path) is { } folder && PlacesByName.ContainsKey(folder) ? folder : null;

    /// <summary>Names that begin with an underscore are guides and tools, which the game doesn't load.</summary>
    static bool IsIgnored(string path) => path.StartsWith('_') || path.Contains("/_");

    public string Path { get; }

    public IReadOnlyList<ContentFile> Files { get; }

    public IEnumerable<ContentFile> With(string ending) => Files.Where(file => file.Ending == ending);

    public string FullPath(ContentFile file) => System.IO.Path.Combine(Path, file.Path);
}
