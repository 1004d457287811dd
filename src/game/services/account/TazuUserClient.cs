using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The desktop has no accounts: the parents' corner is its user centre, and events go to the local log.</summary>
public sealed class TazuUserClient : ITazuUserClient
{
    readonly MainThreadDispatcher delegateObj = MainThreadDispatcher.Create("tazuuserdelegate");
    Action? parentVerifyRequestCallback;

    public void ShowUC() => CPManager.Instance.ShowParent();

    public void ShowPrivacy() => Links.OpenOrShowCorner(WebAddresses.LocalPrivacyPage);

    public void ShowProtocol() => Links.OpenOrShowCorner(WebAddresses.TermsPage);

    public void ShowParentVerify(Action? callback)
    {
        parentVerifyRequestCallback = callback;
        ParentVerify.Ask(isPassed =>
        {
            if (isPassed) onParentVerified();
        });
    }

    /// <summary>Reports that the last parental check has been passed. May be called from any thread.</summary>
    public void onParentVerified() => delegateObj.InvokeAction(parentVerifyRequestCallback);

    /// <summary>The game collects nothing, so there is nothing to agree to.</summary>
    public void ShowPrivacyAtFirst(Action? onPrivacyAgreed) => onPrivacyAgreed?.Invoke();

    public bool IsLogined() => false;

    public void ShowFirstParentSetting() => ShowUC();

    public void LogEvent(string eventName) => Log.Info($"count: {eventName}");

    public void LogEvent(string eventName, string propertyName, double propertyValue) => LogValue(eventName, propertyName, propertyValue);

    public void LogEvent(string eventName, string propertyName, float propertyValue) => LogValue(eventName, propertyName, propertyValue);

    public void LogEvent(string eventName, string propertyName, string propertyValue) => LogValue(eventName, propertyName, propertyValue);

    public void LogEvent(string eventName, string propertyName, int propertyValue) => LogValue(eventName, propertyName, propertyValue);

    public void LogEvent(string eventName, string propertyName, bool propertyValue) => LogValue(eventName, propertyName, propertyValue);

    void LogValue(string eventName, string propertyName, object propertyValue) =>
        LogEvent(string.Create(CultureInfo.InvariantCulture, $"{eventName} {propertyName} {propertyValue}"));
}
