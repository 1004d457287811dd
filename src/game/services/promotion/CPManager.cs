using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// Cross-promotion: downloads the list of the publisher's other games, fetches their icons three at a time, and owns the
/// detail panel and the parents' corner. Its node is a canvas that lasts from the launch to the end.
/// </summary>
public sealed class CPManager : Script
{
    const int MAX_THREADS = 3;
    const string ConfigRequest = "/cpv2/config?id={0}&p={1}&r={2}";

    static CPManager? instance;

    readonly Queue<IconItem> iconQueue = [];
    readonly Dictionary<string, IconItem> icons = [];
    readonly List<IconItem> workingPool = [];
    ForParents? forParents;
    CPDetail? cPDetail;

    public static CPManager Instance => instance ?? throw new InvalidOperationException("the launch scene has not been loaded");

    /// <summary>Starts the download of the configuration. Without a promotion server nothing happens.</summary>
    public void DoInit() => Node.Run(LoadData());

    /// <summary>The one item of an address. A new one is queued.</summary>
    public IconItem AppendIcon(string iconUrl)
    {
        if (icons.TryGetValue(iconUrl, out var known)) return known;
        var item = icons[iconUrl] = new IconItem(iconUrl);
        iconQueue.Enqueue(item);
        return item;
    }

    public void ShowRecDetail() => (cPDetail = OnTop(cPDetail, CPDetail.Address))?.Show();

    public void ShowParent() => (forParents = OnTop(forParents, ForParents.Address))?.Show();

    protected override void OnAdded() => instance = this;

    protected override void Start() => CPNSData.OnLogEvent += OnLogEvent;

    protected override void Tick()
    {
        while (workingPool.Count < MAX_THREADS && iconQueue.TryDequeue(out var item))
        {
            workingPool.Add(item);
            item.Start();
        }
        workingPool.RemoveAll(item => item.Check());
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    static IEnumerator LoadData()
    {
        if (WebAddresses.PromotionServer is "") yield break;
        var request = new PromotionRequest(WebAddresses.PromotionServer.TrimEnd('/'), ConfigRequest);
        yield return request;
        if (request.Answer.IsOk) CPNSData.config.Parse(request.Answer.Text);
        else Log.Error($"no promotion: {request.Answer.Error}");
    }

    static void OnLogEvent(string evtName)
    {
        Log.Info("Log:" + evtName);

        // A reminder for developers. Nothing is wrong for a player, so it stays off the console.
        if (CPNSData.HasOneListener) Log.Info("##Error##:需要监听CPNSData.OnLogEvent,记录Firebase");
    }

    /// <summary>Instantiates a panel the first time, and later draws the same one over its siblings.</summary>
    T? OnTop<T>(T? panel, string address) where T : Panel
    {
        panel ??= Overlay.Place<T>(address, Node);
        panel?.Node.SiblingIndex = int.MaxValue;
        return panel;
    }

    /// <summary>One icon, shared by all views that show it. An icon that can't be had becomes ready without a picture.</summary>
    public sealed class IconItem(string url)
    {
        public event Action? OnLoaded;

        public string id => url;

        public bool IsReady { get; private set; }

        public Picture? sprite { get; private set; }

        public LocalFileManager.CachedFile? cachedFile { get; private set; }

        public bool Check() => IsReady;

        public void Start()
        {
            cachedFile = LocalFileManager.Instance.Get(id);
            cachedFile.GetIcon(OnIconLoaded);
        }

        public void OnIconLoaded(Picture? picture)
        {
            sprite = picture;
            IsReady = true;
            OnLoaded?.Invoke();
        }
    }
}
