namespace QuorrinWorld.Interact;

/// <summary>A plate that takes nothing but food.</summary>
public sealed class TazuHolderLawnRoundPlate(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer is TazuPlacerRoleRelated { ifEatable: true };
}
