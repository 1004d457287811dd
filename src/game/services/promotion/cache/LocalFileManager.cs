using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// Keeps downloaded icons among the player's files, so that each is downloaded once. The index is a sequence of pairs of
/// length-prefixed strings: an icon's file name, then its address.
/// </summary>
public sealed partial class LocalFileManager : Singleton<LocalFileManager>
{
    public const string FILE = "promos/data.dat", CACHE_DIR = "promos/icons/";

    /// <summary>In bytes of files and pixels: what one launch may download, and what is kept for the next one.</summary>
    public const int Capacity = 64 << 20;

    readonly OrderedDictionary<string, CachedFile> cachedFiles = [];
    readonly Queue<(string Local, string Remote, Task<Snapshot?> Texture)> decoding = [];
    bool inited;
    long downloaded;

    public enum IconState
    {
        NOT_START = 0,
        LOADING = 1,
        READY = 2,
    }

    static UserFiles Files => World.Current.Files;

    /// <summary>Reads the index, once, and starts to decode its icons on other threads, so that the logo doesn't wait for them.</summary>
    public void DoInit()
    {
        if (inited) return;
        inited = true;
        if (Files.Read(FILE) is not { } index) return;

        using var reader = new BinaryReader(new MemoryStream(index));
        try
        {
            while (reader.BaseStream.Position < index.Length)
            {
                var (local, remote) = (reader.ReadString(), reader.ReadString());
                var bytes = CachedFile.IsFileName(local) ? Files.Read(CACHE_DIR + local) : null;
                decoding.Enqueue((local, remote, Task.Run(() => CachedFile.Decode(bytes))));
            }
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            Log.Error($"{FILE} is damaged, and the rest of it is skipped: {fault.Message}");
        }
    }

    /// <summary>The entry of an address; a new one if there is none.</summary>
    public CachedFile Get(string link)
    {
        TakeDecoded();
        return cachedFiles.GetValueOrDefault(link) ?? (cachedFiles[link] = new CachedFile(link));
    }

    /// <summary>Records an entry, and replaces the index by one with the ready entries. The oldest make room for the newest.</summary>
    public void Add(CachedFile cachedFile)
    {
        TakeDecoded();
        cachedFiles[cachedFile.remote] = cachedFile;
        var kept = cachedFiles.Values.Where(entry => entry.IsOnDisk).ToList();
        while (kept.Sum(entry => entry.Weight) > Capacity)
        {
            kept[0].DeleteFile();
            kept.RemoveAt(0);
        }

        using var index = new MemoryStream();
        using var writer = new BinaryWriter(index);
        foreach (var entry in kept) entry.Save(writer);
        Files.Write(FILE, index.ToArray());
    }

    /// <summary>Enters the index's icons as ready. A bad entry is skipped, so its icon is downloaded again.</summary>
    void TakeDecoded()
    {
        while (decoding.TryDequeue(out var entry))
        {
            if (entry.Texture.Result is { } texture) cachedFiles[entry.Remote] = CachedFile.FromIndex(entry.Local, entry.Remote, texture);
            else Log.Error($"{FILE}: an entry without a usable icon is skipped");
        }
    }
}
