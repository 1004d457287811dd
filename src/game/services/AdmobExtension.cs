namespace QuorrinWorld.Services;

/// <summary>Ads shown when the player returns to the game. A desktop has none, so each request completes at once.</summary>
public sealed class AdmobExtension : Singleton<AdmobExtension>
{
    bool inited;

    /// <summary>Called when an ad has ended, so that the sound can be unmuted.</summary>
    public Action? OpenAdCompleteCallback { get; set; }

    public void Init() => inited = true;

    public void ShowOpenAd()
    {
        if (inited) OpenAdCompleteCallback?.Invoke();
    }
}
