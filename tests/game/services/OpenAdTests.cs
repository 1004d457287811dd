using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class OpenAdTests : PlayTest
{
    static AdmobExtension Extension => AdmobExtension.Instance;

    static bool IsMuted => GameCore.Modules.AudioModule.Mute;

    [Fact]
    public void Before_Init_nothing_reaches_the_client_and_a_splash_is_over_at_once()
    {
        var client = new RecordingAdClient();
        var splashes = 0;
        Extension.client = client;
        Extension.ShowSplash(6);
        Extension.SplashCompleteCallback += () => splashes++;

        AskEverything();
        Assert.Equal((false, false, 1), (Extension.IsInBackground(), Extension.IsFromBackground(), splashes));
        Assert.Empty(client.Calls);

        Extension.Init();
        AskEverything();
        Assert.Equal((true, true, 1), (Extension.IsInBackground(), Extension.IsFromBackground(), splashes));
        Assert.Equal(["Init", "AddTestDevice phone", "InitSplash a", "ShowSplash 6", "CacheOpenAd b 2", "ShowOpenAd"], client.Calls);
    }

    [Fact]
    public void The_desktop_answers_each_request_exactly_once_and_is_never_in_the_background()
    {
        var heard = new List<string>();
        Extension.SplashCompleteCallback += () => heard.Add("splash over");
        Extension.SplashFailedCallback += heard.Add;
        Extension.OpenAdFailedCallback += heard.Add;
        Extension.OpenAdCompleteCallback += () => heard.Add("complete");
        Extension.Init();

        AskEverything();
        Assert.Equal(["splash over", "no ad", "no ad"], heard);

        ComeBack();
        Assert.Equal((false, 3), (IsMuted, heard.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_sound_comes_back_on_the_main_thread_when_a_shown_ad_completes_or_fails(bool isComplete)
    {
        Extension.client = new RecordingAdClient();
        ComeBack();
        Extension.OnOpenAdShowed();
        Ticks(600);
        Assert.True(IsMuted);

        var other = new Thread(isComplete ? Extension.OnOpenAdComplete : () => Extension.OnOpenAdFailed("broken"));
        other.Start();
        other.Join();
        Assert.True(IsMuted);
        Ticks(1);
        Assert.False(IsMuted);
    }

    [Fact]
    public void The_sound_comes_back_when_the_client_never_answers()
    {
        Extension.client = new AdmobExtClientDefault();
        ComeBack();
        Assert.True(IsMuted);
        Ticks(125);
        Assert.False(IsMuted);
    }

    static void AskEverything()
    {
        Extension.AddTestDevice("phone");
        Extension.InitSplash("a");
        Extension.ShowSplash(6);
        Extension.CacheOpenAd("b", 2);
        Extension.ShowOpenAd();
    }

    /// <summary>Opens the game, turns to another window and back, and waits until an ad is due.</summary>
    void ComeBack()
    {
        AdsModule.ifAdmobInit = true;
        Extension.Init();
        Open();
        Ticks(2);
        World.LoseFocus();
        World.GainFocus();
        Ticks(10);
        Assert.False(IsMuted);
        Ticks(4);
    }
}

/// <summary>An ad client that is always in the background, notes its calls and answers none.</summary>
sealed class RecordingAdClient : IAdmobExtClient
{
    public List<string> Calls { get; } = [];

    public void Init() => Calls.Add("Init");
    public void InitSplash(string adId) => Calls.Add($"InitSplash {adId}");
    public void ShowSplash(float timeoutInSeconds) => Calls.Add($"ShowSplash {timeoutInSeconds}");
    public void CacheOpenAd(string adId, int count) => Calls.Add($"CacheOpenAd {adId} {count}");
    public void ShowOpenAd() => Calls.Add("ShowOpenAd");
    public void AddTestDevice(string device) => Calls.Add($"AddTestDevice {device}");
    public bool IsAppBackground() => true;
    public bool IsFromBackground() => true;
}
