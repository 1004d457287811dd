using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dough toy: it holds the dough that it was made of, and nothing else.</summary>
public sealed class TazuHolderDoughOnly(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => CommonTag_CB.IsOn(placer, CommonTag_CB.ETagType.Dough);

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, System.Numerics.Vector3 worldpos, bool ifImmediately) =>
        base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately: true);
}
