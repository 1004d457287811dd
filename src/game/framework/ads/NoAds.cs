namespace QuorrinWorld;

/// <summary>The desktop's ad network: it never has any.</summary>
public sealed class NoAds : Singleton<NoAds>, IAdNetwork
{
    public void Initialize(Action initialized) => initialized();

    public void LoadInterstitial(Action<IInterstitialAd?> answered) => answered(null);
}
