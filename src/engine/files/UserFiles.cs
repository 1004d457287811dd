namespace QuorrinWorld.Engine;

/// <summary>
/// The player's folder, locked against a second copy of the game for the whole run. This class reads and writes the
/// files that stand alone, such as photos and preferences; files that belong together are in <see cref="SaveSets"/>.
/// </summary>
public sealed class UserFiles : IDisposable
{
    /// <summary>Moves the folder, for tests and for people who keep several worlds.</summary>
    public const string FolderVariable = "QUORRIN_WORLD_FOLDER";

    /// <summary>The folder of the photos. There is none before the first set of <see cref="SaveSets"/>.</summary>
    public const string PhotosName = "Capture";

    const string LockName = ".lock", HalfWrittenName = ".writing";

    /// <summary>Changes that the disk has refused so far. A null deletes its file.</summary>
    readonly OrderedDictionary<string, byte[]?> pending = [];

    FileStream? lockFile;

    /// <exception cref="CannotStartException">Another copy of the game uses the folder, or a backup is being copied into it.</exception>
    public UserFiles(string folder)
    {
        Folder = Path.GetFullPath(folder);
        new SaveSets(this).RefuseHalfCopied();    // first, because the lock is a file
        try
        {
            Lock();
        }
        catch (IOException) when (File.Exists(Path.Combine(Folder, LockName)))
        {
            throw new CannotStartException("Quorrin World is already running; please play on in the window that is open.");
        }
        catch (Exception fault) when (Disk.IsFailure(fault))
        {
            // A read-only or full disk. The game can be played, and every write tries to take the lock first.
        }
    }

    public string Folder { get; }

    /// <summary>The user's application data folder, unless <see cref="FolderVariable"/> names another.</summary>
    public static string DefaultFolder =>
        Environment.GetEnvironmentVariable(FolderVariable) is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                "QuorrinWorld");

    internal Disk Disk { get; set; } = new();

    public bool Exists(string name) => pending.TryGetValue(name, out var bytes) ? bytes != null : File.Exists(PathOf(name));

    /// <summary>Whether a change to this file still waits for the disk.</summary>
    public bool IsPending(string name) => pending.ContainsKey(name);

    /// <summary>Null when the file doesn't exist or can't be read.</summary>
    public byte[]? Read(string name) => TryRead(name, out var bytes) ? bytes : null;

    /// <summary>False, after a line in the log, when the disk fails. A missing file is true, with null bytes.</summary>
    public bool TryRead(string name, out byte[]? bytes)
    {
        if (pending.TryGetValue(name, out bytes)) return true;
        byte[]? read = null;
        var isRead = Disk.Try($"{name} can't be read", () => read = Disk.Patiently(() => Disk.Read(PathOf(name))));
        bytes = read;
        return isRead;
    }

    /// <summary>
    /// Replaces a file in one step. False, after a line in the log, when the disk refuses: the old file then stays, and
    /// the new one is kept in memory for <see cref="WritePending"/>.
    /// </summary>
    public bool Write(string name, byte[] bytes) => Change(name, bytes);

    /// <summary>Deletes a file. A failure is handled like that of <see cref="Write"/>.</summary>
    public bool Delete(string name) => Change(name, null);

    /// <summary>Repeats the writes and deletions that have failed.</summary>
    public void WritePending()
    {
        foreach (var (name, bytes) in pending.ToArray())
            if (Disk.Try($"{name} is not saved", () => Apply(PathOf(name), bytes))) pending.Remove(name);
    }

    /// <summary>Names of the files in a subfolder, as <see cref="Read"/> takes them.</summary>
    public IEnumerable<string> List(string folder)
    {
        var path = PathOf(folder);
        string[] files = [];
        if (Directory.Exists(path)) Disk.Try($"{folder} can't be listed", () => files = Disk.Patiently(() => Directory.GetFiles(path)));
        return files.Select(file => $"{folder}/{Path.GetFileName(file)}").Order();
    }

    public void Dispose() => lockFile?.Dispose();

    /// <summary>Takes the lock unless this run has it. The operating system releases it however the process ends.</summary>
    internal void Lock()
    {
        if (lockFile != null) return;
        Directory.CreateDirectory(Folder);
        lockFile = new FileStream(Path.Combine(Folder, LockName), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
    }

    /// <summary>False for a name that leads out of its folder, or to a file that begins with a dot.</summary>
    internal static bool IsSafe(string name) =>
        name.Split('/').All(part => part is not ("" or ['.', ..]) && !part.AsSpan().ContainsAny("\\:\r\n\0"));

    internal static string Checked(string name) =>
        IsSafe(name) ? name : throw new ArgumentException($"\"{name}\" can't be the name of a player's file");

    string PathOf(string name) => Path.Combine(Folder, Checked(name));

    bool Change(string name, byte[]? bytes)
    {
        pending[Checked(name)] = bytes;
        WritePending();
        return !IsPending(name);
    }

    void Apply(string path, byte[]? bytes)
    {
        Lock();
        if (bytes == null)
        {
            Disk.Delete(path);
            return;
        }
        var folder = Path.GetDirectoryName(path)!;
        var halfWritten = Path.Combine(Folder, HalfWrittenName);
        try
        {
            Directory.CreateDirectory(folder);
            Disk.Write(halfWritten, bytes);
            Disk.Move(halfWritten, path);
            Disk.FlushFolder(folder);
        }
        finally
        {
            if (File.Exists(halfWritten)) Disk.Delete(halfWritten);
        }
    }
}
