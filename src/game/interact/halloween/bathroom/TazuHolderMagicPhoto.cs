using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A painted lady whose hand reaches out of the picture, and moves about with whatever she is given.</summary>
[Needs<Armature>]
public sealed class TazuHolderMagicPhoto(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string Hand = "wupin";
    const float Tilt = 27.74f;

    Node? held;
    Node hand = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        hand = FindBone(Hand);
        EachLateTick(SpMove);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        !IsLatestFingerDragging;

    /// <summary>The thing isn't moved here: the painted hand moves it.</summary>
    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) { }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        held = placer.UnitView.TrsTazu;
        SpMove();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        held = null;
    }

    void SpMove()
    {
        if (held == null) return;
        held.Position = hand.Position with { Z = held.Position.Z };
        held.LocalAngle = Tilt;
    }
}
