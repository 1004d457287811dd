using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The entry of the game proper: lives in the main scene, owns the modules and drives them once a tick.</summary>
public sealed class GameCore : Script
{
    const int LanguageInUse = 1002;
    const int TargetFrameRate = 120;

    int languageID;
    localizationItem? languageInfoCfg;

    public static GameCore? Instance { get; private set; }

    /// <summary>Access to the modules: <c>GameCore.Modules.AudioModule</c>.</summary>
    public static ITazuMono Modules =>
        Instance?.MonoHandle as ITazuMono ?? throw new InvalidOperationException("the main scene has not started yet");

    public IMonoHandle? MonoHandle { get; private set; }

    /// <summary>True until the Christmas window has been opened in this launch.</summary>
    public bool firstchri { get; set; } = true;

    /// <summary>True until the map has shown its news in this launch.</summary>
    public bool shownews { get; set; } = true;

    public string Season => "spring";

    /// <summary>Row of the language; the device's own language doesn't matter.</summary>
    public int LanguageID => languageID == 0 ? languageID = LanguageInUse : languageID;

    public localizationItem? LanguageInfoCfg => languageInfoCfg ??= DataManager.Instance.GetLocalizationItemByID(LanguageID);

    public static bool IsChinese() => Instance?.LanguageInfoCfg?.languageKey == "cn";

    protected override void OnAdded() => Instance = this;

    protected override void Start()
    {
        World.Screen.FrameRate = TargetFrameRate;
        var modules = new MonoHandle();
        MonoHandle = modules;
        modules.Start(this);
    }

    protected override void Tick() => MonoHandle?.Update();

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
