using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Preloads up to two ads, and shows one on request with the game's sound muted.</summary>
public sealed partial class AdsModule(IAdNetwork network) : IAdsModule
{
    public enum EAdType
    {
        Invalid = 0,
        Banner = 1,
        Interstitial = 2,
        Reward = 3,
    }

    /// <summary>How a request for an ad has ended.</summary>
    public enum EAdState
    {
        Invalid = 0,
        Fail = 1,
        DirectClose = 2,
        Success = 3,
    }

    const int MostInPool = 2;
    const float LoadTimeLimit = 60;

    readonly Queue<IInterstitialAd> InterstitialPool = [];
    bool IfTry2LoadInterstitial, ifCurExsistInterstitalProcess;

    /// <summary>True once the ad network is initialised.</summary>
    public static bool ifAdmobInit { get; set; }

    public bool ifStarted { get; private set; }

    /// <summary>True once the ad network is initialised and ads are being preloaded.</summary>
    public bool ifAdsModuleLoaded { get; private set; }

    static AudioModule Audio => GameCore.Modules.AudioModule;

    public void Start()
    {
        ifStarted = true;
        KeepAdsReady().StartRoutine();
    }

    /// <summary>Asks the preload loop for one more ad. The pool never holds more than two.</summary>
    public void TryCacheInterstitalAd() => IfTry2LoadInterstitial = true;

    /// <summary>
    /// Run this as a routine. <paramref name="finishHandle"/> is called once, with or without an ad. A request that comes while an ad is
    /// shown is dropped, and its handler never called: the first one's goes on with the game.
    /// </summary>
    public IEnumerator ReqInterstitialAd(Action<EAdState>? finishHandle)
    {
        if (ifCurExsistInterstitalProcess) yield break;
        var outcome = EAdState.Fail;
        if (RequestAd(EAdType.Interstitial) is { Interstitial: { } ad } request)
        {
            ifCurExsistInterstitalProcess = true;
            outcome = EAdState.Invalid;
            ad.Closed += () => outcome = EAdState.Success;
            ad.FailedToShow += () => outcome = EAdState.Fail;
            try
            {
                request.ShowAds();
                Audio.Mute = true;
                yield return Wait.Until(() => outcome != EAdState.Invalid);
            }
            finally    // also when the caller stops this routine
            {
                Audio.Mute = false;
                request.Dispose();
                ifCurExsistInterstitalProcess = false;
            }
        }
        finishHandle?.Invoke(outcome);
    }

    /// <summary>Takes an ad out of the pool, after dropping those that have expired. Only interstitials are preloaded.</summary>
    public TzTazuAds? RequestAd(EAdType type)
    {
        if (type != EAdType.Interstitial) return null;
        while (InterstitialPool.TryPeek(out var oldest) && !oldest.CanShow) InterstitialPool.Dequeue().Destroy();
        return GetInterstitialAdFromPool() is { } ad ? new TzTazuAds(type, ad) : null;
    }

    /// <summary>Takes the oldest ad out of the pool; null when there is none or it has expired.</summary>
    public IInterstitialAd? GetInterstitialAdFromPool() =>
        InterstitialPool.TryPeek(out var oldest) && oldest.CanShow ? InterstitialPool.Dequeue() : null;

    /// <summary>Tells that an ad needs the network. The handler gets 0 for "cancel" and 1 for "try again".</summary>
    public void ShowNetworkErrorAlert(Action<int>? handler)
    {
        MyAlert.CallBack = handler;
        MyAlert.Instance.ShowAlertDialog(GameCore.IsChinese()
            ? ["没有网络", "请检查网络连接后再试。", "取消", "重试"]
            : ["No Connection", "Please check the network and try again.", "Cancel", "Try Again"]);
    }

    IEnumerator KeepAdsReady()
    {
        yield return Wait.Until(() => ifAdmobInit);
        ifAdsModuleLoaded = true;
        ListenForOpenAds();
        TryCacheInterstitalAd();
        while (true)
        {
            yield return Wait.Until(() => IfTry2LoadInterstitial);
            IfTry2LoadInterstitial = false;
            if (InterstitialPool.Count < MostInPool) yield return LoadOne();
        }
    }

    IEnumerator LoadOne()
    {
        var clock = World.Current.Clock;
        var givesUpAt = clock.Real + LoadTimeLimit;
        var isLoaded = false;
        network.LoadInterstitial(ad =>
        {
            if (ad == null) return;    // the next try comes after the time limit, not at once
            if (clock.Real >= givesUpAt) ad.Destroy();
            else InterstitialPool.Enqueue(ad);
            isLoaded = true;
        });
        yield return Wait.Until(() => isLoaded || clock.Real >= givesUpAt);
    }

    /// <summary>One requested ad. It is destroyed when it closes, so that it is shown only once.</summary>
    public sealed class TzTazuAds : IDisposable
    {
        internal TzTazuAds(EAdType type, IInterstitialAd ad)
        {
            AdType = type;
            Interstitial = ad;
            ad.Closed += Dispose;
        }

        public EAdType AdType { get; }

        /// <summary>Null once disposed.</summary>
        public IInterstitialAd? Interstitial { get; private set; }

        public void ShowAds() => Interstitial?.Show();

        public void Dispose()
        {
            Interstitial?.Destroy();
            Interstitial = null;
        }
    }
}
