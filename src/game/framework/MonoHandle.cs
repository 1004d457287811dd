namespace QuorrinWorld;

/// <summary>Makes the modules, starts them and gives them their ticks.</summary>
public sealed class MonoHandle : IMonoHandle, ITazuMono
{
    public GUIModule GuiModule { get; private set; } = null!;
    public AssetbundleModule AssetbundleModule { get; private set; } = null!;
    public AudioModule AudioModule { get; private set; } = null!;
    public AdsModule AdsModule { get; private set; } = null!;
    public AnalyticsModule AnalyticsModule { get; private set; } = null!;

    public void Start(GameCore core)
    {
        AssetbundleModule = new AssetbundleModule();
        GuiModule = new GUIModule();
        AudioModule = new AudioModule();
        AdsModule = new AdsModule(NoAds.Instance);
        AnalyticsModule = new AnalyticsModule();

        // The first one loads the tables, which all the others read, and shows the start window.
        AssetbundleModule.Start();
        AudioModule.Start();
        GuiModule.Start();
        AdsModule.Start();
        AnalyticsModule.Start();
    }

    public void Update()
    {
        foreach (var module in (ReadOnlySpan<IModule>)[AssetbundleModule, AudioModule, GuiModule]) module.Update();
    }
}
