using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Takes its node down some real seconds after it began, even if it rested in between.</summary>
public sealed class AutoDestroy : Script, IConfigurable
{
    double startTimer;

    public float duration { get; set; }

    public void Read(Settings settings) => duration = settings.Number("duration");

    protected override void Start() => startTimer = World.Clock.Real;

    protected override void Tick()
    {
        if (World.Clock.Real - startTimer >= duration) Node.Destroy();
    }
}
