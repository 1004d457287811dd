namespace QuorrinWorld.Services;

/// <summary>A platform's splash and app-open ads. It answers through the <c>On…</c> methods of <see cref="AdmobExtension"/>.</summary>
public interface IAdmobExtClient
{
    void Init();

    void InitSplash(string adId);

    void ShowSplash(float timeoutInSeconds);

    void CacheOpenAd(string adId, int count);

    void ShowOpenAd();

    bool IsAppBackground();

    void AddTestDevice(string device);

    bool IsFromBackground();
}
