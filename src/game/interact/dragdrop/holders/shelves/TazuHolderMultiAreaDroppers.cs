using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A bookcase: several landing lines, whose ends are the nodes "1", "2" and so on under "min" and "max". A unit falls to
/// the line that is most nearly straight below it.
/// </summary>
public class TazuHolderMultiAreaDroppers(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected List<DKValue<Node, Node>> MinmaxList { get; } = [];

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        for (var i = 1; i <= Math.Min(trsMin.Children.Count, trsMax.Children.Count); i++)
        {
            var name = i.ToString(CultureInfo.InvariantCulture);
            if (trsMin.Find(name) is { } min && trsMax.Find(name) is { } max) MinmaxList.Add(new(min, max));
        }
    }

    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        var foot = FootOf(placer, worldpos);
        return MinmaxList.Select(board => GetDropPoint_Internal(foot, board.key, board.value))
            .OrderBy(point => AngleFromDown(point - foot))
            .ThenBy(point => Vector2.DistanceSquared(point, foot))
            .FirstOrDefault();
    }

    /// <summary>Rounded, so that all boards straight below are equal.</summary>
    static float AngleFromDown(Vector2 way) => way == Vector2.Zero ? 0 : MathF.Round(MathF.Abs(MathF.Atan2(way.X, -way.Y)), 3);
}

public class MultiAreaDropperHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
