namespace QuorrinWorld.Services;

/// <summary>The desktop has no ad network, so there is nothing to consent to: every step succeeds at once, without a form.</summary>
public sealed class DesktopConsentClient : IConsentClient
{
    public bool CanRequestAds => PrivacyOptions != PrivacyOptionsRequirement.Unknown;

    public PrivacyOptionsRequirement PrivacyOptions { get; private set; }

    public void Update(ConsentRequest request, Action<string?> updated)
    {
        PrivacyOptions = PrivacyOptionsRequirement.NotRequired;
        updated(null);
    }

    public void LoadAndShowFormIfRequired(Action<string?> dismissed) => dismissed(null);

    public void ShowPrivacyOptionsForm(Action<string?> dismissed) => dismissed("no privacy options are required");

    public void Reset() => PrivacyOptions = PrivacyOptionsRequirement.Unknown;
}
