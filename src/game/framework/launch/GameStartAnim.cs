using System.Collections;
using System.Text.RegularExpressions;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Starts consent and ads and loads the main scene, as soon as this component is enabled.</summary>
public sealed partial class GameStartAnim : Script
{
    const string LumbrixAddress = "ui/launch/StartAnim", LumbrixClip = "hd";
    const float LumbrixDelay = 1.17f;

    /// <summary>Empty, because the desktop has no ad network to give one out.</summary>
    const string OpenAdUnitId = "";

    bool adInited;
    Armature? lumbrix;

    /// <summary>Raised when the launch is over; the last listener loads the main scene.</summary>
    public event Action? animFinished;

    /// <summary>The canvas on which the start animation is shown.</summary>
    public required Node Stage { get; init; }

    /// <summary>True when the device allows tracking for ads.</summary>
    public bool attyes { get; set; }

    /// <summary>Whether a splash ad would be wanted. Only the log reads it.</summary>
    public bool ifSplash { get; set; }

    /// <summary>The version that <see cref="LookUpVersion"/> has found in the store; empty when it has found none.</summary>
    public string StoreVersion { get; private set; } = "";

    /// <summary>A routine that shows the second makers' mark. The launch as it is set up doesn't start it.</summary>
    public IEnumerator PlayLumbrix()
    {
        yield return Wait.Seconds(LumbrixDelay);
        lumbrix ??= Overlay.Place<Armature>(LumbrixAddress, Stage);
        lumbrix?.Node.Active = true;
        lumbrix?.Play(LumbrixClip, times: 1);
    }

    /// <summary>A routine that asks the publisher's server for <see cref="StoreVersion"/>. Without a server it ends at once.</summary>
    public IEnumerator LookUpVersion()
    {
        var server = WebAddresses.VersionLookup;
        if (server == "") yield break;

        WebAnswer? answer = null;
        World.Web.Get($"{server}{(server.Contains('?') ? '&' : '?')}id={WebAddresses.AppId}", arrived => answer = arrived);
        yield return Wait.Until(() => answer != null);
        if (!answer!.IsOk)
        {
            Log.Error($"the version lookup failed: {answer.Error}");
            yield break;
        }

        StoreVersion = VersionMember().Match(answer.Text).Groups["version"].Value;
        Log.Info("当前版本 ：" + StoreVersion);
        if (WithoutDots(StoreVersion) < WithoutDots(CurVersionDefine.GameVersion)) ifSplash = false;
    }

    protected override void Start()
    {
        AdmobExtension.Instance.CacheOpenAd(OpenAdUnitId, count: 1);
        UMPController.Instance.OnConsentCompleteEvent += StartAds;
        if (attyes) UMPController.Instance.Start("");
        StartAds();
        animFinished += LoadMain;
        animFinished();
    }

    /// <summary>Tried at once, and again whenever a consent flow ends, which may be long after the launch.</summary>
    void StartAds()
    {
        var lacksConsent = attyes && !UMPController.Instance.CanRequestAds;
        if (adInited || lacksConsent) return;
        adInited = true;
        NoAds.Instance.Initialize(() => AdsModule.ifAdmobInit = true);
        AdmobExtension.Instance.Init();
    }

    void LoadMain()
    {
        Log.Info($"execute {ifSplash}");
        Scenes.LoadMain();
    }

    static int? WithoutDots(string version) => int.TryParse(version.Replace(".", ""), out var number) ? number : null;

    // The value goes to the log, so it is one short line
    [GeneratedRegex("""
        "version"\s*:\s*"(?<version>[^"\r\n]{0,64})"
        """)]
    private static partial Regex VersionMember();
}
