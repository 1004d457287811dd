namespace QuorrinWorld;

/// <summary>Whoever supplies the ads.</summary>
public interface IAdNetwork
{
    /// <summary>Answers, at once or later, with an ad; with null when it has none.</summary>
    void LoadInterstitial(Action<IInterstitialAd?> answered);
}
