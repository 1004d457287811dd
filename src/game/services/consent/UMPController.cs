using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Asks grown-ups for their consent to ads, where a law requires it. Events are raised on the client's thread.</summary>
public sealed class UMPController : Singleton<UMPController>
{
    public delegate void OnConsentComplete();

    public delegate void OnPrivacyOptionRequireStateChanged(bool required);

    bool privacyOptionRequired;

    /// <summary>Raised once for each <see cref="Start"/>, with or without an error.</summary>
    public event OnConsentComplete? OnConsentCompleteEvent;

    public event OnPrivacyOptionRequireStateChanged? OnPrivacyOptionRequiredStateChangeEvent;

    /// <summary>Whether the settings menu must offer a way back to the consent choices.</summary>
    public bool PrivacyOptionRequired
    {
        get => privacyOptionRequired;
        set
        {
            if (privacyOptionRequired == value) return;
            privacyOptionRequired = value;
            OnPrivacyOptionRequiredStateChangeEvent?.Invoke(value);
        }
    }

    public bool CanRequestAds => Client.CanRequestAds;

    internal IConsentClient Client { get; set; } = new DesktopConsentClient();

    /// <summary>Refreshes the consent information, and shows the form if one is required.</summary>
    /// <param name="deviceId">The hashed id of a test device; empty for everybody else.</param>
    public void Start(string deviceId)
    {
        ConsentDebugSettings? debugSettings = null;
        if (!string.IsNullOrEmpty(deviceId))
        {
            debugSettings = new ConsentDebugSettings(DebugGeography.EEA, [deviceId]);
            Log.Info("set debug ump");
        }
        Client.Update(new ConsentRequest(TagForUnderAgeOfConsent: false, debugSettings), OnConsentInfoUpdated);
    }

    public void Reset() => Client.Reset();

    public void ShowPrivacyOptionsForm() => Client.ShowPrivacyOptionsForm(error =>
    {
        if (error != null) Log.Error(error);
    });

    void OnConsentInfoUpdated(string? error)
    {
        if (error != null)
        {
            Log.Error(error);
            OnConsentCompleteEvent?.Invoke();
            return;
        }
        Log.Info("ConsentInfoUpdated!");
        Client.LoadAndShowFormIfRequired(OnFormDismissed);
    }

    void OnFormDismissed(string? error)
    {
        if (error != null) Log.Error(error);
        else PrivacyOptionRequired = Client.PrivacyOptions == PrivacyOptionsRequirement.Required;
        OnConsentCompleteEvent?.Invoke();
    }
}
