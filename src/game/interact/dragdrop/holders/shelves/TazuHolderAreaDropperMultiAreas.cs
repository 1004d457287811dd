using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A slope, a staircase: the landing line runs through the children of "points", from left to right.</summary>
[Needs("droparea", "points")]
[Needs<PolygonShape>("droparea")]
public class TazuHolderAreaDropperMultiAreas(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected Node trsPoints { get; private set; } = null!;

    protected IReadOnlyList<Node> AllPoints => trsPoints.Children;

    protected override void InitAreaDropperHolderNode()
    {
        trsPoints = Find("points");
        InitDropAreaCollider();
    }

    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        if (AllPoints.Count < 2) return View.Position.AsVector2();
        var x = FootOf(placer, worldpos).X;
        var segment = 0;
        while (segment < AllPoints.Count - 2 && x > AllPoints[segment + 1].Position.X) segment++;
        return GetDropPoint_Internal(new Vector2(x, 0), AllPoints[segment], AllPoints[segment + 1]);
    }
}

public class AreaDropperHolderMultiAreaDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
