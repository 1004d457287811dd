namespace QuorrinWorld.Services;

/// <summary>The desktop has no ads, and says so at once, with one callback for each request. A window is never in the background.</summary>
public sealed class AdmobExtClientDesktop : AdmobExtClientDefault
{
    const string Reason = "no ad";

    public override void CacheOpenAd(string adId, int count) => AdmobExtension.Instance.OnOpenAdFailed(Reason);

    public override void ShowOpenAd() => AdmobExtension.Instance.OnOpenAdFailed(Reason);

    public override bool IsAppBackground() => false;

    public override bool IsFromBackground() => false;
}
