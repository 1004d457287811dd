namespace QuorrinWorld.Services;

/// <summary>Ads that greet people who come back to the game. There are none here, and whoever asks is told so at once.</summary>
public sealed class AdmobExtension : Singleton<AdmobExtension>
{
    bool inited;

    /// <summary>The ad is over, and so is the silence that it needed.</summary>
    public Action? OpenAdCompleteCallback { get; set; }

    public void Init() => inited = true;

    public void ShowOpenAd()
    {
        if (inited) OpenAdCompleteCallback?.Invoke();
    }
}
