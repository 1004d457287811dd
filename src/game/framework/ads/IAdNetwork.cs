namespace QuorrinWorld;

/// <summary>The supplier of ads.</summary>
public interface IAdNetwork
{
    /// <summary>Calls back, at once or later, with an ad, or with null when there is none.</summary>
    void LoadInterstitial(Action<IInterstitialAd?> answered);
}
