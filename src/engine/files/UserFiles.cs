namespace QuorrinWorld.Engine;

/// <summary>
/// The folder in which a player's own files live. Files that belong together are saved as one set: whatever happens
/// in between, the next start finds either the old set or the new one.
/// </summary>
/// <remarks>
/// A set is written into one folder, which then gets another name: in that moment it counts. Only afterwards do its
/// files move to their places, and what a sudden end leaves undone of that is done at the next start.
/// </remarks>
public sealed class UserFiles
{
    /// <summary>Moves the folder, for tests and for people who keep several worlds.</summary>
    public const string FolderVariable = "QUORRIN_WORLD_FOLDER";

    static readonly TimeSpan LongestTurn = TimeSpan.FromSeconds(10);

    readonly string begun, whole, gone, turn;

    public UserFiles(string folder)
    {
        Folder = Path.GetFullPath(folder);
        begun = Path.Combine(Folder, ".begun");
        whole = Path.Combine(Folder, ".whole");
        gone = Path.Combine(whole, ".gone");
        turn = Path.Combine(Folder, ".turn");
        if (!Directory.Exists(Folder)) return;
        Try("the last save waits to be finished", () =>
        {
            using var _ = TakeTurn();
            Finish();
        });
    }

    public string Folder { get; }

    /// <summary>Where the operating system wants it, unless <see cref="FolderVariable"/> says otherwise.</summary>
    public static string DefaultFolder =>
        Environment.GetEnvironmentVariable(FolderVariable) is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                "QuorrinWorld");

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Null when there is no such file. One that can't be read is set aside, so that nobody writes over it.</summary>
    public byte[]? Read(string name)
    {
        var path = PathOf(name);
        if (!File.Exists(path)) return null;
        byte[]? bytes = null;
        if (!Try($"{name} can't be read", () => bytes = File.ReadAllBytes(path))) SetAside(name);
        return bytes;
    }

    /// <summary>
    /// Writes all files or none; a null deletes its file. False, after a line in the log, when the disk refuses: then
    /// everything is as it was.
    /// </summary>
    public bool Save(IReadOnlyDictionary<string, byte[]?> set)
    {
        foreach (var name in set.Keys) PathOf(name);
        return Try("nothing is saved", () =>
        {
            Directory.CreateDirectory(Folder);
            using var _ = TakeTurn();
            Finish();
            foreach (var (name, bytes) in set)
                if (bytes != null) Write(Path.Combine(begun, name), bytes);
            var deleted = set.Where(file => file.Value == null).Select(file => file.Key);
            Write(Path.Combine(begun, Path.GetFileName(gone)), System.Text.Encoding.UTF8.GetBytes(string.Join('\n', deleted)));
            Directory.Move(begun, whole);
            Try("the save waits to be finished", Finish);
        });
    }

    /// <summary>Keeps a damaged file under another name, so that a grown-up can look at it, and logs that.</summary>
    public void SetAside(string name)
    {
        var path = PathOf(name);
        var number = 1;
        while (File.Exists($"{path}.damaged{number}")) number++;
        if (Try($"{name} is damaged and can't be set aside", () => File.Move(path, $"{path}.damaged{number}")))
            Log.Error($"{name} is damaged and kept as {name}.damaged{number}");
    }

    /// <summary>Names of the files in a folder of this folder, as <see cref="Read"/> wants them.</summary>
    public IEnumerable<string> List(string folder)
    {
        var path = PathOf(folder);
        return Directory.Exists(path) ? Directory.GetFiles(path).Select(file => $"{folder}/{Path.GetFileName(file)}").Order() : [];
    }

    /// <summary>Moves a set that is whole into place, and forgets one that isn't.</summary>
    void Finish()
    {
        if (Directory.Exists(whole))
        {
            if (File.Exists(gone))
            {
                foreach (var name in File.ReadAllLines(gone))
                    if (Exists(name)) File.Delete(PathOf(name));
                File.Delete(gone);
            }
            foreach (var file in Directory.GetFiles(whole, "*", SearchOption.AllDirectories))
            {
                var place = Path.Combine(Folder, Path.GetRelativePath(whole, file));
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
                File.Move(file, place, overwrite: true);
            }
            Directory.Delete(whole, recursive: true);
        }
        if (Directory.Exists(begun)) Directory.Delete(begun, recursive: true);
    }

    static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    /// <summary>A child that taps twice starts the game twice: only one of them saves at a time.</summary>
    FileStream TakeTurn()
    {
        var until = DateTime.UtcNow + LongestTurn;
        while (true)
        {
            try
            {
                return new FileStream(turn, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (DateTime.UtcNow < until)
            {
                Thread.Sleep(5);
            }
        }
    }

    static bool Try(string otherwise, Action act)
    {
        try
        {
            act();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{otherwise}: {fault.Message}");
            return false;
        }
    }

    /// <summary>Refuses names that lead out of the folder or to what this class keeps there for itself.</summary>
    string PathOf(string name)
    {
        foreach (var part in name.Split('/'))
            if (part is "" or ['.', ..] || part.AsSpan().ContainsAny("\\:\n\0"))
                throw new ArgumentException($"\"{name}\" can't be the name of a player's file");
        return Path.Combine(Folder, name);
    }
}
