using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The pouring look of a bottle, a bowl or a shaker: its animator tilts it, and its particles run.</summary>
sealed class Spout(Node view)
{
    public const string DROP_NODE = "liquid/drop", VALIDATE_NODE = "liquid/validate";
    public const string POUR_ANIM_NAME = "pour", IDLE_ANIM_NAME = "idle";

    readonly Animator animator = view.Get<Animator>()!;

    public Particles Drops { get; } = DropsOf(view);

    public static Particles DropsOf(Node view) => view.Find(DROP_NODE)!.Get<Particles>()!;

    public void Pour()
    {
        Trigger(POUR_ANIM_NAME, insteadOf: IDLE_ANIM_NAME);
        Drops.Play();
    }

    public void Rest()
    {
        Trigger(IDLE_ANIM_NAME, insteadOf: POUR_ANIM_NAME);
        Drops.Stop();
    }

    /// <summary>A drag can begin and end within one tick; the trigger that still waits must not win.</summary>
    void Trigger(string state, string insteadOf)
    {
        animator.ResetTrigger(insteadOf);
        animator.SetTrigger(state);
    }
}
