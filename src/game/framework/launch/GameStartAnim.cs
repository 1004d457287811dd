using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Settles the ads and leads from the launch into the main scene, as soon as it is enabled.</summary>
public sealed class GameStartAnim : Script
{
    bool adInited;

    /// <summary>The device lets the game's ads know its user.</summary>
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
