namespace QuorrinWorld;

/// <summary>An ad that fills the screen, loaded and ready to be shown once.</summary>
public interface IInterstitialAd
{
    bool CanShow { get; }

    event Action? Closed, FailedToShow;

    void Show();

    void Destroy();
}
