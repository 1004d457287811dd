using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

// The ad for a player who comes back from the background. The sound is muted for it, and comes back however the request ends.
public sealed partial class AdsModule
{
    const float OpenAdDelay = 0.2f;

    /// <summary>Seconds after which a request that got no answer at all counts as "no ad".</summary>
    const float OpenAdTimeLimit = 2;

    bool wasInBackground;
    volatile bool isOpenAdShown;

    void ListenForOpenAds()
    {
        var extension = AdmobExtension.Instance;
        var mainThread = MainThreadDispatcher.Create("open ads");
        extension.OpenAdShowedCallback += () => isOpenAdShown = true;
        extension.OpenAdFailedCallback += _ => mainThread.InvokeAction(EndOpenAd);
        extension.OpenAdCompleteCallback += () =>
        {
            Log.Info("显示open ad complete");
            mainThread.InvokeAction(EndOpenAd);
        };

        World.Current.FocusLost.Add(() => wasInBackground = extension.IsInBackground());
        World.Current.FocusGained.Add(() =>
        {
            if (wasInBackground) ShowOpenAd().StartRoutine();
            wasInBackground = false;
        });
    }

    IEnumerator ShowOpenAd()
    {
        yield return Wait.RealSeconds(OpenAdDelay);
        Audio.Mute = true;
        AdmobExtension.Instance.ShowOpenAd();
        yield return Wait.RealSeconds(OpenAdTimeLimit);
        if (!isOpenAdShown) EndOpenAd();
    }

    void EndOpenAd()
    {
        isOpenAdShown = false;

        // An interstitial that is on screen unmutes the sound itself
        if (!ifCurExsistInterstitalProcess) Audio.Mute = false;
    }
}
