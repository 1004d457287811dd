namespace QuorrinWorld.Interact;

/// <summary>A plate that takes nothing but food.</summary>
public sealed class TazuHolderLawnRoundPlate(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return placer is TazuPlacerRoleRelated { ifEatable: true } && base.CanPlacerPutOnThisHolder(placer, out validHoldId);
    }
}
