using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Base of the components that count what children do in one scene. They listen while they are live, and change nothing.</summary>
public abstract class SceneAnalytics : Component, IConfigurable
{
    protected static AnalyticsModule Analytics => GameCore.Modules.AnalyticsModule;

    protected Listeners Listeners { get; private set; } = null!;

    public virtual void Read(Settings settings) { }

    public abstract void AddEvent();

    public virtual void RemoveEvent() => Listeners.End();

    protected override void OnAdded() => Listeners = new Listeners(this);

    protected override void OnLive() => AddEvent();

    protected override void OnRest() => RemoveEvent();
}
