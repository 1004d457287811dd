using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A puzzle, a tool board: each kind of thing that belongs here has a place of its own below "points", and turns as that does.</summary>
[Needs(POINTS_NODE_NAME)]
public class TazuHolderMultiPointsWithRot(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public const string POINTS_NODE_NAME = "points";

    protected IReadOnlyList<Node> AllPoints { get; private set; } = [];

    protected override void InitHolderNodes() => AllPoints = Find(POINTS_NODE_NAME).Children;

    /// <summary>The place of a unit's kind.</summary>
    protected virtual bool GetTargetPoint(TazuPlacerDecoratorBase placer, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Node? target)
    {
        var place = ValidUnitDict.IndexOf(placer.TazuUnitCfg.id);
        target = place >= 0 && place < AllPoints.Count ? AllPoints[place] : null;
        return target != null;
    }

    protected override void SetPolygonTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        if (!GetTargetPoint(placer, out var target)) return;
        var place = new Vector3(holdRoot.PointToLocal(target.Position.AsVector2()), 0);
        if (ifImmediately) placer.UnitView.TrsTazu.LocalAngle = target.LocalAngle;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place, GameConfig.PLACER_POINT_SET_DURATION).SetEase(Ease.InQuad))
            .Join(view.TurnLocalTo(target.LocalAngle, GameConfig.PLACER_POINT_SET_DURATION).SetEase(Ease.InQuad)));
    }
}

public class MutliPointsWithRotHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
