using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Downloads the games that the loading window promotes. An answer that is no such list empties it.</summary>
public sealed class LoadingCpManager : Component
{
    const string SERVER = "/loadingcp/config?id={0}&p={1}&_cache={2}";

    static LoadingCpManager? instance;

    /// <summary>Raised after each list that was parsed.</summary>
    public event Action? OnReady;

    public static LoadingCpManager Instance
    {
        get
        {
            if (instance != null) return instance;
            var node = new Node("LoadingCPManager");
            World.Survives(node);
            return instance = node.Add<LoadingCpManager>();
        }
    }

    public bool Ready { get; private set; }

    public List<LoadingCPDataItem> list { get; private set; } = [];

    public void DoInit() => Node.Run(LoadData());

    /// <summary>Without a server for it nothing happens.</summary>
    public IEnumerator LoadData()
    {
        if (WebAddresses.LoadingPromotionServer is "") yield break;
        var request = new PromotionRequest(WebAddresses.LoadingPromotionServer.TrimEnd('/'), SERVER);
        yield return request;
        if (request.Answer.ConnectionError is { } error) Log.Error($"no promotion while loading: {error}");
        else Parse(request.Answer.Text);
    }

    public void Parse(string? data)
    {
        list = [];
        if (PromotionJson.Read(data, PromotionJson.Default.LoadingCPData) is not { games: { } games } document) return;
        var shown = games.Where(game => game is { CanBeShown: true });
        list = [.. shown.Select(game => new LoadingCPDataItem(game!.link!, document.baseUrl + game.icon))];
        Ready = true;
        OnReady?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}

/// <summary>The server's document.</summary>
public sealed class LoadingCPData
{
    public string? status { get; set; }

    public string? baseUrl { get; set; }

    public List<Config.GameItem?>? games { get; set; }
}

/// <summary>A game for the loading window, with its icon once that has arrived.</summary>
public sealed class LoadingCPDataItem
{
    CPManager.IconItem? iconItem;

    public LoadingCPDataItem(string link, string iconLink)
    {
        this.link = link;
        iconItem = CPManager.Instance.AppendIcon(iconLink);
        if (iconItem.IsReady) OnIconLoaded();
        else iconItem.OnLoaded += OnIconLoaded;
    }

    /// <summary>The picture is null when the icon can't be had.</summary>
    public event Action<LoadingCPDataItem, Picture?>? OnIconReady;

    public string link { get; }

    public Picture? icon { get; private set; }

    void OnIconLoaded()
    {
        iconItem!.OnLoaded -= OnIconLoaded;
        icon = iconItem.sprite;
        iconItem = null;
        OnIconReady?.Invoke(this, icon);
    }
}
