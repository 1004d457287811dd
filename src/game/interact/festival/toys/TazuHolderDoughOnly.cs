using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dough toy: it holds the dough that it was made of, and nothing else.</summary>
public sealed class TazuHolderDoughOnly(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => CommonTag_CB.IsOn(placer, CommonTag_CB.ETagType.Dough);

    /// <summary>Locks the dough: a finger could otherwise drag it into another toy.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(placer.UnitIndex, false));
    }

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately) =>
        base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately: true);
}
