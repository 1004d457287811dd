using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The loading window's promotion: three other games under three dots that fade in one after another. Until a server has
/// named a game, the node "waiting" is shown in their place.
/// </summary>
public sealed class LoadingCP : Panel
{
    const float SecondsPerDot = 0.5f;

    LoadingCpManager? manager;
    List<Image> dots = [];
    int dotInx;
    float time;

    List<LoadingCpItemView> items => Part("offer/items").GetAllBelow<LoadingCpItemView>(inactiveToo: true);

    protected override void Start()
    {
        dots = Part("offer/dots").GetAllBelow<Image>(inactiveToo: true);
        HideDots();
        manager = LoadingCpManager.Instance;
        if (manager.Ready) InitItems();
        else manager.OnReady += InitItems;
    }

    protected override void Tick()
    {
        time += World.Clock.Delta;
        dots[dotInx].Color = Color.White.WithAlpha(Math.Min(1, time / SecondsPerDot));
        if (time < SecondsPerDot - Clock.TickLength / 2) return;    // a sum of ticks may fall just short
        time = 0;
        dotInx = (dotInx + 1) % dots.Count;
        if (dotInx == 0) HideDots();
    }

    protected override void OnDestroyed() => manager?.OnReady -= InitItems;

    void InitItems()
    {
        manager!.OnReady -= InitItems;
        foreach (var (view, game) in items.Zip(manager.list)) view.SetData(game);
        Part("offer").Active = manager.list.Count > 0;
        Part("waiting").Active = manager.list.Count == 0;
    }

    void HideDots()
    {
        foreach (var dot in dots) dot.Color = Color.White.WithAlpha(0);
    }
}

/// <summary>One game in the loading window. Its template is hidden, so a view without a game is no button.</summary>
public sealed class LoadingCpItemView : Panel
{
    LoadingCPDataItem? dataSource;

    public string link { get; private set; } = "";

    Image icon => Part<Image>("icon");

    Button btn => Part<Button>("");

    public void SetData(LoadingCPDataItem dataSource)
    {
        Unsubscribe();
        (this.dataSource, link) = (dataSource, dataSource.link);
        Node.Active = true;
        if (dataSource.icon != null) OnIconLoaded(dataSource, dataSource.icon);
        else dataSource.OnIconReady += OnIconLoaded;
    }

    protected override void Start() => OnClick(btn, () => TazuUtils.OpenInStore(link));

    protected override void OnDestroyed() => Unsubscribe();

    void OnIconLoaded(LoadingCPDataItem sender, Picture? picture)
    {
        if (picture != null) icon.Picture = picture;
        Unsubscribe();
    }

    void Unsubscribe() => dataSource?.OnIconReady -= OnIconLoaded;
}
