namespace QuorrinWorld.Services;

/// <summary>Something that <see cref="DownloadManager"/> can start.</summary>
public abstract class LoadableItem
{
    /// <summary>Raised when the download has ended, whether it succeeded or not.</summary>
    public event Action<LoadableItem>? OnLoaded;

    public abstract void DoLoad();

    protected void LoadedInternal() => OnLoaded?.Invoke(this);
}

/// <summary>Runs at most three downloads at a time. The others wait in the order of their arrival.</summary>
public sealed class DownloadManager : Singleton<DownloadManager>
{
    const int MAX_THREADS = 3;

    readonly List<LoadableItem> loading = [];
    readonly Queue<LoadableItem> queue = [];

    public void Add(LoadableItem item)
    {
        if (loading.Count >= MAX_THREADS)
        {
            queue.Enqueue(item);
            return;
        }
        loading.Add(item);
        item.OnLoaded += OnItemLoaded;
        item.DoLoad();
    }

    void OnItemLoaded(LoadableItem item)
    {
        item.OnLoaded -= OnItemLoaded;
        loading.Remove(item);
        if (queue.TryDequeue(out var next)) Add(next);
    }
}
