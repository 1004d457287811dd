namespace QuorrinWorld.Services;

/// <summary>The client for a platform without the extension: it completes a splash at once, and ignores the other requests.</summary>
public class AdmobExtClientDefault : IAdmobExtClient
{
    public void Init() { }

    public void InitSplash(string adId) { }

    public void ShowSplash(float timeoutInSeconds) => AdmobExtension.Instance.OnSplashComplete();

    public virtual void CacheOpenAd(string adId, int count) { }

    public virtual void ShowOpenAd() { }

    public virtual bool IsAppBackground() => true;

    public void AddTestDevice(string device) { }

    public virtual bool IsFromBackground() => true;
}
