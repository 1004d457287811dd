namespace QuorrinWorld.Services;

/// <summary>Asks grown-ups for their consent to ads, where a law wants it. Without ads no form is needed.</summary>
public sealed class UMPController : Singleton<UMPController>
{
    /// <summary>Raised when the consent flow has ended, once for each <see cref="Start"/>.</summary>
    public event Action? OnConsentCompleteEvent;

    /// <param name="deviceId">A device to test the form on; empty for everybody else.</param>
    public void Start(string deviceId) => OnConsentCompleteEvent?.Invoke();
}
