using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the cooking plates of a street kitchen: what is let go above one falls to its surface, between the nodes "min" and "max".
/// The plate tells its knob when there is something to cook.
/// </summary>
[Needs("min", "max")]
[Reads("knob", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public abstract class HotPlate(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The knob is built after its plate, so it is told of the saved contents now.</summary>
    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        if (ContainedUnits.Count > 0) Smoke();
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Smoke();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        if (ContainedUnits.Count == 0) Send(Events.TRY_TO_STOP_SMOKE, new(0, Row.relatedIntVal));
    }

    void Smoke() => Send(Events.TRY_TO_SMOKE, new(0, Row.relatedIntVal));

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var (min, max) = (Find("min").Position, Find("max").Position);
        placer.UnitView.TrsTazu.Position = worldpos;
        Fall(placer, StandingOn(new(Math.Clamp(worldpos.X, min.X, max.X), min.Y), placer), ifImmediately, Ease.Linear);
    }
}
