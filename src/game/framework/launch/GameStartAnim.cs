using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Initialises the ads and loads the main scene, as soon as this component is enabled.</summary>
public sealed class GameStartAnim : Script
{
    bool adInited;

    /// <summary>True when the device allows tracking for ads.</summary>
    public bool attyes { get; set; }

    /// <summary>Raised when the launch is over; the last listener loads the main scene.</summary>
    public event Action? animFinished;

    protected override void Start()
    {
        UMPController.Instance.OnConsentCompleteEvent += StartAds;
        if (attyes) UMPController.Instance.Start("");
        StartAds();
        animFinished += Scenes.LoadMain;
        animFinished();
    }

    void StartAds()
    {
        if (adInited) return;
        adInited = true;
        AdsModule.ifAdmobInit = true;
        AdmobExtension.Instance.Init();
    }
}
