using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// Ads at launch (splash) and on coming back to the game (app-open). Requests before <see cref="Init"/> are dropped.
/// The callbacks run on the client's thread, which need not be the main one.
/// </summary>
public sealed class AdmobExtension : Singleton<AdmobExtension>
{
    bool inited;

    /// <summary>The splash is over: shown, skipped or not available.</summary>
    public Action? SplashCompleteCallback { get; set; }

    public Action<string>? SplashFailedCallback { get; set; }

    public Action? OpenAdLoadedCallback { get; set; }

    public Action<string>? OpenAdFailedCallback { get; set; }

    public Action? OpenAdShowedCallback { get; set; }

    /// <summary>An app-open ad has been closed.</summary>
    public Action? OpenAdCompleteCallback { get; set; }

    internal IAdmobExtClient client { get; set; } = new AdmobExtClientDesktop();

    public void Init()
    {
        inited = true;
        client.Init();
    }

    public void InitSplash(string adId)
    {
        if (inited) client.InitSplash(adId);
    }

    public void ShowSplash(float timeoutInSeconds)
    {
        if (inited) client.ShowSplash(timeoutInSeconds);
        else OnSplashComplete();
    }

    public void CacheOpenAd(string adId, int count)
    {
        if (inited) client.CacheOpenAd(adId, count);
    }

    public void ShowOpenAd()
    {
        if (inited) client.ShowOpenAd();
    }

    public void AddTestDevice(string device)
    {
        if (inited) client.AddTestDevice(device);
    }

    public bool IsInBackground() => inited && client.IsAppBackground();

    public bool IsFromBackground() => inited && client.IsFromBackground();

    public void OnSplashComplete() => SplashCompleteCallback?.Invoke();

    public void OnSplashFailed(string reason)
    {
        Log.Info("splash failed " + reason);
        SplashFailedCallback?.Invoke(reason);
    }

    public void OnOpenAdLoaded() => OpenAdLoadedCallback?.Invoke();

    public void OnOpenAdFailed(string reason) => OpenAdFailedCallback?.Invoke(reason);

    public void OnOpenAdShowed() => OpenAdShowedCallback?.Invoke();

    public void OnOpenAdComplete() => OpenAdCompleteCallback?.Invoke();
}
