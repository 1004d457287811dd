namespace QuorrinWorld;

/// <summary>The supplier of ads.</summary>
public interface IAdNetwork
{
    /// <summary>Starts the network, which calls back at once or later.</summary>
    void Initialize(Action initialized);

    /// <summary>Calls back, at once or later, with an ad, or with null when there is none.</summary>
    void LoadInterstitial(Action<IInterstitialAd?> answered);
}
