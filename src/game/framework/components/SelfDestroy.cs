using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Destroys its node some real seconds after it was enabled. Enabling it again restarts the timer.</summary>
public sealed class SelfDestroy : Script, IConfigurable
{
    double startTimer;

    public float delay { get; set; } = 5;

    public void Read(Settings settings) => delay = settings.Number("delay", delay);

    protected override void OnLive()
    {
        startTimer = World.Clock.Real;
        base.OnLive();
    }

    protected override void Tick()
    {
        if (World.Clock.Real - startTimer >= delay) Node.Destroy();
    }
}
