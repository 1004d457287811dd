using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A plate that takes nothing but food, which comes down onto it from wherever above it a child lets it go.</summary>
[Needs("min", "max")]
public sealed class TazuHolderLawnRoundPlate(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer is TazuPlacerRoleRelated { ifEatable: true };

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        if (ifLoadDirtyState)
        {
            base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately);
            return;
        }
        ApplyHeldPose(placer);
        var (left, right) = (Find("min").Position.AsVector2(), Find("max").Position.AsVector2());
        var other = HeldUnits.FirstOrDefault(food => food.UnitIndex != placer.UnitIndex)?.TrsDropRoot.Position.X;
        var spot = other == null
            ? left with { X = Math.Clamp(worldpos.X, left.X, right.X) }
            : new[] { left, right }.MaxBy(end => MathF.Abs(end.X - other.Value));    // where it doesn't hide the other
        Fall(placer, StandingOn(spot, placer), ifImmediately, Ease.Linear);
    }
}
