using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class ConsentTests : GrownUpsTest
{
    readonly Network network = new();
    readonly RecordingAdClient ads = new();
    readonly List<string> heard = [];

    public ConsentTests()
    {
        AdsModule.ifAdmobInit = false;
        AdmobExtension.Instance.client = ads;
        Consent.Client = network;
        Consent.OnPrivacyOptionRequiredStateChangeEvent += required => heard.Add($"required {required}");
        Consent.OnConsentCompleteEvent += () => heard.Add("complete");
    }

    static UMPController Consent => UMPController.Instance;

    [Theory]
    [InlineData(null, null, 2, "required True,complete,complete")]
    [InlineData("offline", null, 0, "complete,complete")]
    [InlineData(null, "no form", 2, "complete,complete")]
    public void Each_flow_completes_once_and_only_a_good_one_changes_the_privacy_options(
        string? updateError, string? formError, int forms, string events)
    {
        network.FormError = formError;
        for (var flow = 0; flow < 2; flow++)
        {
            Consent.Start("");
            network.Answer(updateError);
        }

        Assert.Equal((forms, events), (network.Forms, string.Join(',', heard)));
        Assert.Equal((updateError ?? formError) == null ? 0 : 2, Logged.Count(Log.IsProblem));
    }

    [Fact]
    public void Only_a_test_device_gets_debug_settings()
    {
        Consent.Start("");
        Assert.Equal(new ConsentRequest(false, null), network.Request);

        Consent.Start("A1");
        Assert.Equal(DebugGeography.EEA, network.Request!.DebugSettings!.Geography);
        Assert.Equal(["A1"], network.Request.DebugSettings.TestDeviceHashedIds);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Ads_start_once_and_not_before_consent_while_the_title_waits_for_neither(bool isStored)
    {
        network.CanRequestAds = isStored;
        ShowTitle();
        Assert.Equal(isStored, AdsModule.ifAdmobInit);

        network.Answer("offline");
        Assert.Equal(isStored, AdsModule.ifAdmobInit);

        network.CanRequestAds = true;
        network.Answer(null);
        network.Answer(null);
        Assert.True(AdsModule.ifAdmobInit);
        Assert.Equal(["Init"], ads.Calls);    // the launch's early request to cache an ad was dropped
    }

    [Fact]
    public void The_desktop_needs_no_form_and_starts_its_ads_module_without_a_complaint()
    {
        Consent.Client = new DesktopConsentClient();
        ShowTitle();

        Assert.Equal(["complete"], heard);
        Assert.True(GameCore.Modules.AdsModule.ifAdsModuleLoaded);
        Assert.DoesNotContain(Logged, Log.IsProblem);
    }

    /// <summary>A consent service that answers when the test says so, and requires privacy options.</summary>
    sealed class Network : IConsentClient
    {
        Action<string?>? updated;

        public bool CanRequestAds { get; set; }
        public PrivacyOptionsRequirement PrivacyOptions => PrivacyOptionsRequirement.Required;
        public ConsentRequest? Request { get; private set; }
        public string? FormError { get; set; }
        public int Forms { get; private set; }

        public void Answer(string? error) => updated!(error);

        public void Update(ConsentRequest request, Action<string?> updated) => (Request, this.updated) = (request, updated);

        public void LoadAndShowFormIfRequired(Action<string?> dismissed)
        {
            Forms++;
            dismissed(FormError);
        }

        public void ShowPrivacyOptionsForm(Action<string?> dismissed) => dismissed(FormError);

        public void Reset() => CanRequestAds = false;
    }
}
