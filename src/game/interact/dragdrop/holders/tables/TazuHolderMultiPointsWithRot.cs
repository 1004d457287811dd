using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A puzzle, a tool board: each accepted kind of unit has its own child of "points", and moves and turns to it.</summary>
[Needs(POINTS_NODE_NAME)]
public class TazuHolderMultiPointsWithRot(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public const string POINTS_NODE_NAME = "points";

    protected Node trsPoints { get; private set; } = null!;

    protected IReadOnlyList<Node> AllPoints => trsPoints.Children;

    /// <summary>The accepted unit rows; the first owns the first point, and so on.</summary>
    protected IList<int> ValidUnits => ValidUnitDict.Keys;

    /// <summary>The indexes of points that a subclass has blocked. A unit whose point is blocked stays where it was released.</summary>
    protected List<int> SetPoses { get; } = [];

    protected override void InitHolderNodes() => trsPoints = Find(POINTS_NODE_NAME);

    /// <summary>Finds the point of a unit's kind.</summary>
    /// <param name="position">Where the unit was released, for subclasses that choose between several points.</param>
    protected virtual bool GetTargetPoint(TazuPlacerDecoratorBase placer, Vector3 position, [NotNullWhen(true)] out Node? target)
    {
        var index = ValidUnits.IndexOf(placer.TazuUnitCfg.id);
        target = SetPoses.Contains(index) ? null : AllPoints.ElementAtOrDefault(index);
        return target != null;
    }

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        if (!GetTargetPoint(placer, worldpos, out var target)) return;
        ApplyHeldPose(placer);
        MoveAndTurnTo(target, placer, holdRoot, ifImmediately);
    }

    protected static void MoveAndTurnTo(Node target, TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var place = new Vector3(holdRoot.PointToLocal(target.Position.AsVector2()), 0);
        if (ifImmediately) placer.UnitView.TrsTazu.LocalAngle = target.LocalAngle;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place, GameConfig.PLACER_POINT_SET_DURATION).SetEase(Ease.InQuad))
            .Join(view.TurnLocalTo(target.LocalAngle, GameConfig.PLACER_POINT_SET_DURATION).SetEase(Ease.InQuad)));
    }

    /// <summary>Empty, because the default rotation would undo the turn.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) { }
}

public class MutliPointsWithRotHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
