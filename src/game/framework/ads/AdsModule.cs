using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Keeps up to two ads ready and shows one when it is asked to, with the game's sound off.</summary>
public sealed class AdsModule(IAdNetwork network) : IAdsModule
{
    const int MostInPool = 2;
    const float LoadTimeLimit = 60;

    readonly Queue<IInterstitialAd> InterstitialPool = [];
    bool IfTry2LoadInterstitial, ifCurExsistInterstitalProcess;

    /// <summary>The ad network may be asked from now on.</summary>
    public static bool ifAdmobInit { get; set; }

    public bool ifStarted { get; private set; }

    static AudioModule Audio => GameCore.Modules.AudioModule;

    public void Start()
    {
        ifStarted = true;
        KeepAdsReady().StartRoutine();
    }

    /// <summary>Loads another ad when there is time; there are never more than two.</summary>
    public void TryCacheInterstitalAd() => IfTry2LoadInterstitial = true;

    /// <summary>Run this as a routine. <paramref name="finishHandle"/> is called once, whatever happens.</summary>
    public IEnumerator ReqInterstitialAd(Action<EAdState>? finishHandle)
    {
        var outcome = EAdState.Fail;
        if (!ifCurExsistInterstitalProcess && NextAd() is { } ad)
        {
            ifCurExsistInterstitalProcess = true;
            outcome = EAdState.Invalid;
            ad.Closed += () => outcome = EAdState.Success;
            ad.FailedToShow += () => outcome = EAdState.Fail;
            Audio.Mute = true;
            ad.Show();
            yield return Wait.Until(() => outcome != EAdState.Invalid);
            Audio.Mute = false;
            ad.Destroy();
            ifCurExsistInterstitalProcess = false;
        }
        finishHandle?.Invoke(outcome);
    }

    /// <summary>The oldest ad that may still be shown.</summary>
    IInterstitialAd? NextAd()
    {
        while (InterstitialPool.TryDequeue(out var ad))
        {
            if (ad.CanShow) return ad;
            ad.Destroy();
        }
        return null;
    }

    IEnumerator KeepAdsReady()
    {
        yield return Wait.Until(() => ifAdmobInit);
        AdmobExtension.Instance.OpenAdCompleteCallback += () => Audio.Mute = false;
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
}
