using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The side of a bathtub, the bonnet of a pedal car: who sits behind it is taken only where he is seen.</summary>
static class SeatFronts
{
    /// <summary>Whether the front of a friend's seat hides a point of him, or of something that he has.</summary>
    public static bool Hide(ITazuUnit unit, Vector2 point)
    {
        var directHolder = TazuInteractManager.Instance.RollbackGraph.SourceOf(unit.UnitIndex.InsId);
        if (directHolder == null || IsFloor(directHolder.Value)) return false;    // most stand on one, and no floor has a front

        var holders = new List<int>();
        TazuInteractUtils.Instance.GetGraphRootNodes(unit.UnitIndex.InsId, holders);
        var friend = holders.FindIndex(TazuHolderRoleNew.IsCharacter);
        if (friend <= 0) return false;

        var units = holders.ConvertAll(TazuInteractManager.Instance.UnitOf);
        var nearest = units[friend]?.RenderOrder.OrderMax;
        var parts = units[..friend].SelectMany(seat => seat?.AllRenderers ?? []);    // of a trolley, and of the seat in it
        return parts.OfType<Sprite>().Any(part => part.Order > nearest && part.IsLive && Covers(part, point));
    }

    static bool IsFloor(int holder) =>
        TazuIndex.TryFindIndByInsId(holder, out var index) && TazuHolderDropperCatcherBase.AllDropperCathcer.ContainsKey(index);

    /// <summary>A front with a touch shape hides all that this covers: no finger fits between the bars of a trolley.</summary>
    static bool Covers(Sprite part, Vector2 point) =>
        part.IsPaintedAt(point) || part.Node.Get<TouchShape>()?.Contains(point) == true;
}
