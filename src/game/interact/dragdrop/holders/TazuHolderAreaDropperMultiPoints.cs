using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An egg box, a muffin tin, coat hooks: every thing falls to the nearest of the free places below "points".</summary>
[Needs("droparea", "points")]
public class TazuHolderAreaDropperMultiPoints(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected IReadOnlyList<Node> AllPoints { get; private set; } = [];

    /// <summary>Who has which place.</summary>
    protected Dictionary<TazuIndex, int> SetDict { get; } = [];

    protected override void InitAreaDropperHolderNode()
    {
        AllPoints = Find("points").Children;
        InitDropAreaCollider();
    }

    /// <summary>Full when every place is taken, whatever its row says.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId) =>
        base.CanPlacerPutOnThisHolder(placer, out validHoldId) && SetDict.Count < AllPoints.Count;

    public override Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        SetDict.Remove(placer.UnitIndex);
        if (FreePlaceNear(worldpos.AsVector2()) is { } place) SetDict[placer.UnitIndex] = place;
        var area = base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
        if (area == null) SetDict.Remove(placer.UnitIndex);
        return area;
    }

    int? FreePlaceNear(Vector2 point)
    {
        var free = Enumerable.Range(0, AllPoints.Count).Where(i => !SetDict.ContainsValue(i)).ToList();
        return free.Count == 0 ? null : free.MinBy(i => Vector2.DistanceSquared(AllPoints[i].Position.AsVector2(), point));
    }

    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos) =>
        SetDict.TryGetValue(placer.UnitIndex, out var place) ? AllPoints[place].Position.AsVector2() : worldpos.AsVector2();

    /// <summary>Things lie on their middle here, or hang by their node "hang".</summary>
    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint)
    {
        var view = placer.UnitView.TrsTazu;
        return view.Find("hang") is { } hang ? crossPoint - (hang.Position - view.Position).AsVector2() : crossPoint;
    }

    protected override Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) => Vector3.Zero;

    public override void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        SetDict.Remove(placer.UnitIndex);
        base.RemovePlacer(placer);
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        if (pickUp.value == UnitIndex) SetDict.Remove(pickUp.key);
        base.RemovePlacerFromHolderHandle(pickUp);
    }
}

public class AreaDropperHolderMultiPointDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
