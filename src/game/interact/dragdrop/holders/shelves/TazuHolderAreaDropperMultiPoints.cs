using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An egg box, a muffin tin, coat hooks: each unit falls to the nearest free child of "points".</summary>
[Needs("droparea", "points")]
[Needs<PolygonShape>("droparea")]
public class TazuHolderAreaDropperMultiPoints(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const int NoPoint = -1;

    protected Node trsPoints { get; private set; } = null!;

    protected IReadOnlyList<Node> AllPoints => trsPoints.Children;

    /// <summary>The index of the point that each held unit has reserved.</summary>
    protected Dictionary<TazuIndex, int> SetDict { get; } = [];

    protected override void InitAreaDropperHolderNode()
    {
        trsPoints = Find("points");
        InitDropAreaCollider();
    }

    /// <summary>The holder is full when every point is reserved, whatever its row says.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = Row.holdAreaType;
        return base.CanPlacerPutOnThisHolder(placer, out _) && SetDict.Count < AllPoints.Count;
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (!UsedHoldRootDict.ContainsKey(holdTypeId)) return null;
        SetDict.Remove(placer.UnitIndex);
        GetDropPoint(worldpos.AsVector2(), out var index);
        if (index != NoPoint) SetDict[placer.UnitIndex] = index;
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    /// <summary>The free point that is nearest to the origin. When none is free: the origin itself, and the index -1.</summary>
    protected virtual Vector2 GetDropPoint(Vector2 origin, out int index)
    {
        index = Enumerable.Range(0, AllPoints.Count)
            .Where(i => !SetDict.ContainsValue(i))
            .OrderBy(i => Vector2.DistanceSquared(AllPoints[i].Position.AsVector2(), origin))
            .FirstOrDefault(NoPoint);
        return index == NoPoint ? origin : AllPoints[index].Position.AsVector2();
    }

    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos) =>
        (SetDict.TryGetValue(placer.UnitIndex, out var index) ? AllPoints[index].Position : worldpos).AsVector2();

    /// <summary>A unit rests with its origin on the point, or with its node "hang" when its drawing has one.</summary>
    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint)
    {
        var view = placer.UnitView.TrsTazu;
        return view.Find("hang") is { } hang ? crossPoint - (hang.Position - view.Position).AsVector2() : crossPoint;
    }

    /// <summary>Only for a row that holds at a point, such as an egg tray: what is sent to it flies to its own place.</summary>
    protected override Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) =>
        UsedHoldRootDict.TryGetValue(HoldId.Point, out var holdRoot) && SetDict.TryGetValue(placer.UnitIndex, out var index)
            ? new(holdRoot.PointToLocal(AllPoints[index].Position.AsVector2()), 0)
            : Vector3.Zero;

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        SetDict.Remove(placer.UnitIndex);
    }
}

public class AreaDropperHolderMultiPointDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
