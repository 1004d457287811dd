using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>What the promotion panels and the settings menu share. Each world has its own.</summary>
public static class CPNSData
{
    /// <summary>Raised with the name of each counted tap.</summary>
    public static event Action<string>? OnLogEvent
    {
        add => Shared.Instance.Listeners += value;
        remove => Shared.Instance.Listeners -= value;
    }

    public static Config config => Shared.Instance.Config;

    public static bool IsZh => World.Current.Language == "zh";

    internal static bool HasOneListener => Shared.Instance.Listeners is { HasSingleTarget: true };

    internal static void LogEvent(string evtName) => Shared.Instance.Listeners?.Invoke(evtName);

    sealed class Shared : Singleton<Shared>
    {
        public Config Config { get; } = new();

        public Action<string>? Listeners { get; set; }
    }
}
