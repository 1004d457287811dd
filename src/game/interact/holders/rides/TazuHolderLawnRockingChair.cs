using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rocking chair: its clip "shake" runs for as long as somebody sits in it.</summary>
[Needs<Animator>("/")]
public sealed class TazuHolderLawnRockingChair(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    public const string IDLE_ANIM = "idle", SHAKE_ANIM = "shake";

    Animator amtRoot => field ??= View.Get<Animator>()!;

    protected override void InitHolderNodes() => amtRoot.Play(IDLE_ANIM);

    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var holdRoot = base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
        if (holdRoot != null) amtRoot.Play(SHAKE_ANIM);
        return holdRoot;
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        base.RemovePlacerFromHolderHandle(pickUp);
        if (pickUp.value == UnitIndex) amtRoot.Play(IDLE_ANIM);
    }
}
