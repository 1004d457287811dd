using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Whoever works at the wheels of the sinking court: his <c>animator</c> plays "crank" as long as that moves.</summary>
/// <remarks>Written as <c>courtcrank</c>.</remarks>
public sealed class CourtCrank : Component, IConfigurable
{
    Listeners? listeners;

    public void Read(Settings settings) { }

    protected override void OnLive()
    {
        listeners = new Listeners(this);
        listeners.On(Events.VOLLEYBALL_GROUND_CHANGE_START, () => Node.Get<Animator>()?.SetTrigger("crank"));
        listeners.On(Events.VOLLEYBALL_GROUND_CHANGE_OVER, () => Node.Get<Animator>()?.SetTrigger("idle"));
    }

    protected override void OnRest() => listeners?.End();
}
