/*
 * Gives typed access to the modules, which are null until MonoHandle.Start has made them.
 */
namespace QuorrinWorld;

/// <summary>The modules, by name.</summary>
public interface ITazuMono
{
    GUIModule GuiModule { get; }
    AssetbundleModule AssetbundleModule { get; }
    AudioModule AudioModule { get; }
    AdsModule AdsModule { get; }
    AnalyticsModule AnalyticsModule { get; }
}
