using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Clothes that come with the furniture. While worn, they can only be pulled off through their character's dragger.</summary>
public sealed class PassiveWearDragger_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && PassiveWearDragger.CanBeTaken(Sibling<TazuPlacerDecoratorBase>());
}
