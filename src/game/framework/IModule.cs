namespace QuorrinWorld;

/// <summary>One of the services that live as long as the game.</summary>
public interface IModule
{
    bool ifStarted { get; }

    /// <summary>Called once, when all modules exist.</summary>
    void Start();

    /// <summary>Called in each tick, for the asset, audio and window modules.</summary>
    void Update() { }
}

public interface IAssetbundleModule : IModule;

public interface IGUIModule : IModule;

public interface IAudioModule : IModule;

public interface IAdsModule : IModule;

public interface IAnalyticsModule : IModule;
