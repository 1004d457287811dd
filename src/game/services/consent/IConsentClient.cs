namespace QuorrinWorld.Services;

/// <summary>An ad network's consent service. Each callback gets an error's description, or null on success.</summary>
public interface IConsentClient
{
    bool CanRequestAds { get; }

    PrivacyOptionsRequirement PrivacyOptions { get; }

    void Update(ConsentRequest request, Action<string?> updated);

    void LoadAndShowFormIfRequired(Action<string?> dismissed);

    void ShowPrivacyOptionsForm(Action<string?> dismissed);

    /// <summary>Forgets the stored consent.</summary>
    void Reset();
}

/// <summary>Whether the user must be offered a way back to the consent choices.</summary>
public enum PrivacyOptionsRequirement
{
    Unknown,
    NotRequired,
    Required,
}

public sealed record ConsentRequest(bool TagForUnderAgeOfConsent, ConsentDebugSettings? DebugSettings);

/// <summary>Makes the consent service treat some test devices as if they were in another region.</summary>
public sealed record ConsentDebugSettings(DebugGeography Geography, IReadOnlyList<string> TestDeviceHashedIds);

public enum DebugGeography
{
    Disabled,
    EEA,
}
