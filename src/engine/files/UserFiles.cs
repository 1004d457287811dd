namespace QuorrinWorld.Engine;

/// <summary>
/// The folder in which a player's own files live. Files that belong together are saved as one set: whatever happens
/// in between, the next start finds either the old set or the new one.
/// </summary>
public sealed class UserFiles(string folder)
{
    /// <summary>Moves the folder, for tests and for people who keep several worlds.</summary>
    public const string FolderVariable = "QUORRIN_WORLD_FOLDER";

    public string Folder { get; } = folder;

    /// <summary>Where the operating system wants it, unless <see cref="FolderVariable"/> says otherwise.</summary>
    public static string DefaultFolder => throw new NotImplementedException();

    /// <summary>Null when there is no such file.</summary>
    public byte[]? Read(string name) => throw new NotImplementedException();

    public bool Exists(string name) => throw new NotImplementedException();

    /// <summary>Writes all files or none. A null deletes its file.</summary>
    public void Save(IReadOnlyDictionary<string, byte[]?> set) => throw new NotImplementedException();

    /// <summary>Keeps a damaged file under another name, so that a grown-up can look at it, and logs that.</summary>
    public void SetAside(string name) => throw new NotImplementedException();

    /// <summary>Names of the files in a folder of this folder.</summary>
    public IEnumerable<string> List(string folder) => throw new NotImplementedException();
}

/// <summary>Named texts and numbers in one file. Read at once, changed in memory, written when its set is saved.</summary>
public sealed class KeyValueFile
{
    /// <summary>Reads what it can: a damaged entry is logged and left out, the rest counts.</summary>
    public static KeyValueFile Read(UserFiles files, string name) => throw new NotImplementedException();

    /// <summary>An empty one, in place of what is there under this name.</summary>
    public static KeyValueFile New(string name) => throw new NotImplementedException();

    public string Name => throw new NotImplementedException();

    public string? Text(string key) => throw new NotImplementedException();
    public int? Int(string key) => throw new NotImplementedException();
    public void Set(string key, string value) => throw new NotImplementedException();
    public void Set(string key, int value) => throw new NotImplementedException();
    public void Remove(string key) => throw new NotImplementedException();
    public IEnumerable<string> Keys => throw new NotImplementedException();

    public byte[] ToBytes() => throw new NotImplementedException();
}

/// <summary>Small flags and choices, kept between starts and written at each change.</summary>
public sealed class Preferences(UserFiles files)
{
    public int Int(string key, int otherwise = 0) => throw new NotImplementedException();
    public string Text(string key, string otherwise = "") => throw new NotImplementedException();
    public bool Has(string key) => throw new NotImplementedException();
    public void Set(string key, int value) => throw new NotImplementedException();
    public void Set(string key, string value) => throw new NotImplementedException();
    public void Remove(string key) => throw new NotImplementedException();

    UserFiles Files { get; } = files;
}
