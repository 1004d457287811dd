using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Whoever works at the wheels of the sinking court: as long as that moves, his <c>animator</c> plays "crank".</summary>
/// <remarks>Written as <c>courtcrank</c>.</remarks>
public sealed class CourtCrank : Component, IConfigurable
{
    const string Crank = "crank";

    Listeners? listeners;
    string before = "idle";

    public void Read(Settings settings) { }

    protected override void OnLive()
    {
        listeners = new Listeners(this);
        if (Node.Get<Animator>() is not { } mole) return;
        listeners.On(Events.VOLLEYBALL_GROUND_CHANGE_START, () =>
        {
            before = mole.State;
            mole.SetTrigger(Crank);
        });
        listeners.On(Events.VOLLEYBALL_GROUND_CHANGE_OVER, () =>
        {
            if (mole.State == Crank) mole.SetTrigger(before);    // a tap may have made him do something else, which he finishes
        });
    }

    protected override void OnRest() => listeners?.End();
}
