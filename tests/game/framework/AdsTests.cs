namespace QuorrinWorld.Tests;

public class AdsTests : PlayTest, IAdNetwork
{
    readonly Queue<Ad> loaded = [];
    readonly AdsModule ads;

    public AdsTests()
    {
        Toys.Sound(1);
        Open();
        AdsModule.ifAdmobInit = true;
        ads = new AdsModule(this);
        ads.Start();
    }

    void IAdNetwork.Initialize(Action initialized) => initialized();

    void IAdNetwork.LoadInterstitial(Action<IInterstitialAd?> answered)
    {
        loaded.Enqueue(new Ad());
        answered(loaded.Last());
    }

    [Theory]
    [InlineData(true, "Success ")]
    [InlineData(false, "Fail ")]
    public void A_request_is_answered_once_and_the_sound_comes_back(bool isShown, string answers)
    {
        Ticks(3);
        var music = GameCore.Modules.AudioModule.PlaySound(1, handleType: EAudioFinHandleType.Circulate)!;
        var told = "";
        ads.ReqInterstitialAd(state => told += state + " ").StartRoutine();
        ads.ReqInterstitialAd(_ => told += "second ").StartRoutine();
        Assert.Equal(("", true), (told, music.Mute));

        loaded.Peek().End(isShown);
        Ticks(3);
        Assert.Equal((answers, false), (told, music.Mute));
        Assert.True(loaded.Peek().IsGone);
    }

    [Fact]
    public void A_request_that_is_stopped_during_its_ad_gives_the_sound_back()
    {
        Ticks(3);
        var request = ads.ReqInterstitialAd(null).StartRoutine();
        Assert.True(GameCore.Modules.AudioModule.Mute);
        request.Stop();
        Assert.Equal((false, true), (GameCore.Modules.AudioModule.Mute, loaded.Peek().IsGone));
    }

    [Fact]
    public void There_are_never_more_than_two_in_store()
    {
        for (var i = 0; i < 5; i++)
        {
            ads.TryCacheInterstitalAd();
            Ticks(3);
        }
        Assert.Equal(2, loaded.Count);
    }

    [Fact]
    public void A_request_skips_expired_ads_and_its_ad_is_shown_once()
    {
        Ticks(3);
        ads.TryCacheInterstitalAd();
        Ticks(3);
        var (old, fresh) = (loaded.First(), loaded.Last());
        old.IsExpired = true;
        Assert.Null(ads.GetInterstitialAdFromPool());
        Assert.Null(ads.RequestAd(AdsModule.EAdType.Banner));

        var request = ads.RequestAd(AdsModule.EAdType.Interstitial)!;
        request.ShowAds();
        fresh.End(isShown: true);
        request.ShowAds();
        Assert.Equal((true, 0, true, 1), (old.IsGone, old.Showings, fresh.IsGone, fresh.Showings));
        Assert.Null(ads.RequestAd(AdsModule.EAdType.Interstitial));
    }

    sealed class Ad : IInterstitialAd
    {
        public bool CanShow => !IsGone && !IsExpired;
        public bool IsExpired { get; set; }
        public int Showings { get; private set; }
        public bool IsGone { get; private set; }

        public event Action? Closed, FailedToShow;

        public void Show() => Showings++;

        public void End(bool isShown) => (isShown ? Closed : FailedToShow)?.Invoke();

        public void Destroy() => IsGone = true;
    }
}
