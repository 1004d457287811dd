/*
 * Forwards static calls to one ITazuUserClient, which the client property creates on first use, so
 * callers need no set-up call. The client is kept in the Shared singleton and not in a static
 * field here, which ties it to the present world.
 */
namespace QuorrinWorld.Services;

/// <summary>The facade of the account and parents' centre. Each world has its own client.</summary>
public static class TazuUser
{
    static bool inited => Shared.Instance.Client != null;

    static ITazuUserClient client
    {
        // DoInit has filled the field by the time it is read, hence the "!".
        get
        {
            DoInit();
            return Shared.Instance.Client!;
        }
    }

    /// <summary>Creates the client, once.</summary>
    public static void DoInit()
    {
        // A second client would bring its own dispatcher node and lose the callback of a parental
        // check still open in the first.
        if (!inited) Shared.Instance.Client = new TazuUserClient();
    }

    public static void ShowUC() => client.ShowUC();

    public static void ShowPrivacy() => client.ShowPrivacy();

    public static void ShowProtocol() => client.ShowProtocol();

    /// <summary>
    /// The client keeps one callback: a new request replaces that of an unanswered one.
    /// </summary>
    public static void ShowParentVerify(Action? callback) => client.ShowParentVerify(callback);

    public static bool IsLogined() => client.IsLogined();

    public static void ShowFirstParentSetting() => client.ShowFirstParentSetting();

    /// <summary>
    /// The callback runs before this returns; null is ignored.
    /// </summary>
    public static void ShowPrivacyAtFirst(Action? callback) => client.ShowPrivacyAtFirst(callback);

    public static void LogEvent(string evtName) => client.LogEvent(evtName);

    public static void LogEvent(string evtName, string propertyName, string propertyValue) =>
        client.LogEvent(evtName, propertyName, propertyValue);

    public static void LogEvent(string evtName, string propertyName, int propertyValue) =>
        client.LogEvent(evtName, propertyName, propertyValue);

    /// <summary>
    /// The client formats values in the invariant culture: ("a", "b", 1.5f) logs "count: a b 1.5"
    /// on any system.
    /// </summary>
    public static void LogEvent(string evtName, string propertyName, float propertyValue) =>
        client.LogEvent(evtName, propertyName, propertyValue);

    public static void LogEvent(string evtName, string propertyName, double propertyValue) =>
        client.LogEvent(evtName, propertyName, propertyValue);

    public static void LogEvent(string evtName, string propertyName, bool propertyValue) =>
        client.LogEvent(evtName, propertyName, propertyValue);

    sealed class Shared : Singleton<Shared>
    {
        public ITazuUserClient? Client { get; set; }
    }
}
