using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rocking chair: its clip "shake" runs for as long as somebody sits in it.</summary>
[Needs<Animator>("/")]
public sealed class TazuHolderLawnRockingChair(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    public const string IDLE_ANIM = "idle", SHAKE_ANIM = "shake";

    Animator amtRoot => field ??= View.Get<Animator>()!;

    protected override void InitHolderNodes() => amtRoot.Play(IDLE_ANIM);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        amtRoot.Play(SHAKE_ANIM);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        amtRoot.Play(IDLE_ANIM);
    }
}
