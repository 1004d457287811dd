using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A slope, a staircase: things fall to a line with corners, which stand below "points" from left to right.</summary>
[Needs("droparea", "points")]
public class TazuHolderAreaDropperMultiAreas(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected IReadOnlyList<Node> AllPoints { get; private set; } = [];

    protected override void InitAreaDropperHolderNode()
    {
        AllPoints = Find("points").Children;
        InitDropAreaCollider();
    }

    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        if (AllPoints.Count < 2) return View.Position.AsVector2();
        var x = FootOf(placer, worldpos).X;
        var part = 0;
        while (part < AllPoints.Count - 2 && x > AllPoints[part + 1].Position.X) part++;
        return GetDropPoint_Internal(new Vector2(x, 0), AllPoints[part], AllPoints[part + 1]);
    }
}

public class AreaDropperHolderMultiAreaDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
