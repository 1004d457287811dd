namespace QuorrinWorld.Services;

/// <summary>A platform's account and parents' centre, with its own event counter.</summary>
public interface ITazuUserClient
{
    /// <summary>Shows the user centre.</summary>
    void ShowUC();

    void ShowPrivacy();

    /// <summary>Shows the terms of use.</summary>
    void ShowProtocol();

    /// <summary>Asks for a grown-up. The callback runs on the main thread, and only when the check is passed.</summary>
    void ShowParentVerify(Action? callback);

    void ShowPrivacyAtFirst(Action? onPrivacyAgreed);

    bool IsLogined();

    void ShowFirstParentSetting();

    void LogEvent(string eventName);

    void LogEvent(string eventName, string propertyName, double propertyValue);

    void LogEvent(string eventName, string propertyName, float propertyValue);

    void LogEvent(string eventName, string propertyName, string propertyValue);

    void LogEvent(string eventName, string propertyName, int propertyValue);

    void LogEvent(string eventName, string propertyName, bool propertyValue);
}
