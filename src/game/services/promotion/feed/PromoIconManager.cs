using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Reads a second kind of promotion feed, with more games and brands for the loading window. No window starts it.</summary>
public sealed class PromoIconManager : Singleton<PromoIconManager>
{
    const string Query = "app_id={0}&platform=android&ver=2&cache={2}";

    public event Action? OnReady;

    public event Action<string>? AnalyticsListener;

    public bool ready { get; private set; }

    public PromoJsonData? jsonData { get; private set; }

    public PromoLoadingData? loadingData { get; private set; }

    /// <summary>Starts the download. Without an address for it nothing happens.</summary>
    public void DoInit()
    {
        if (WebAddresses.PromotionInfo is not "") World.Current.Routines.Start(LoadData(WebAddresses.PromotionInfo));
    }

    public void ParseData(string source)
    {
        Log.Info(source);
        if (PromotionJson.Read(source, PromotionJson.Default.PromoJsonData) is not { } document) return;
        (jsonData, loadingData) = (document, document.loading);
        jsonData.Parse();
        loadingData?.Parse();
        ready = true;
        OnReady?.Invoke();
        Log.Info("成功获取到数据");
    }

    public List<PromoItemData> GetMoreApps() => jsonData?.GetMoreApps() ?? [];

    /// <inheritdoc cref="PromoLoadingData.GetLoadingPromo"/>
    public PromoItemData?[] GetLoadingPromo() => loadingData?.GetLoadingPromo() ?? [];

    public void LogEvent(string eventName)
    {
        if (AnalyticsListener != null) AnalyticsListener(eventName);
        else Log.Error("Error! 需要监听 PromoIconManager.Instance.AnalyticsListener");
    }

    IEnumerator LoadData(string service)
    {
        var request = new PromotionRequest(service + (service.Contains('?') ? '&' : '?'), Query);
        Log.Info(request.Address);
        yield return request;
        if (request.Answer.IsOk) ParseData(request.Answer.Text);
        else Log.Error($"no promotion feed: {request.Answer.Error}");
    }
}
