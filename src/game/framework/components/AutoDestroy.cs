using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Destroys its node some real seconds after its start, also when the node was inactive in between.</summary>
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
