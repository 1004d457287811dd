using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A tray that takes nothing but food.</summary>
public sealed class TazuHolderFoodAreaDropper_Edit(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()?.CanBeSelected(hit, hits) == true;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer is TazuPlacerRoleRelated { ifEatable: true };
}
