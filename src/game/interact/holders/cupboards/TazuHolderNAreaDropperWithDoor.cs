using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sideboard: several areas, each with a landing line and a door. A shut door hides what is behind it.</summary>
/// <remarks>
/// An area's nodes are named "1", "2" and so on: its back below "b", its front below "f", its open and its shut door below "on"
/// and "off". Nothing else gets a draw order, so the carcass belongs to the back of the hindmost area.
/// In a row, <c>doors=1|1;3|1,2|1|3</c> opens doors 1 and 3 at first, and draws area 2 hindmost.
/// </remarks>
[Needs("droparea", "min", "max", "b", "f", "on", "off")]
[Needs<PolygonShape>("droparea")]
[Reads("doors", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public partial class TazuHolderNAreaDropperWithDoor(ITazuUnit inner, int behaviourId) : TazuHolderMultiAreaDroppers(inner, behaviourId)
{
    const int Open = 1;

    protected Node trsDoorOn = null!, trsDoorOff = null!, trsB = null!, trsF = null!;

    /// <summary>The doors, by area index: the area's number less one.</summary>
    public OrderedDictionary<int, DoorCtrl> DoorNodesDict { get; } = [];

    /// <summary>The area numbers from back to front; empty when they are drawn as they are numbered.</summary>
    protected List<int> OrderPriors { get; } = [];

    /// <summary>The area index of each held unit, by instance number.</summary>
    protected Dictionary<int, int> AreaUnitDict { get; } = [];

    /// <summary>The sprites of each area's back and front, by <see cref="trsB"/> or <see cref="trsF"/>, then by area index.</summary>
    protected Dictionary<Node, Dictionary<int, List<Sprite>>> HolderSpDict { get; } = [];

    /// <summary>A class with the constructor of <see cref="DoorCtrl"/>.</summary>
    protected virtual Type DoorClassType => typeof(DoorCtrl);

    NAreaDropperWithDoorHolderDirty Record => State<NAreaDropperWithDoorHolderDirty>();

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        (trsB, trsF, trsDoorOn, trsDoorOff) = (Find("b"), Find("f"), Find("on"), Find("off"));
        foreach (var side in (Node[])[trsB, trsF])
            HolderSpDict[side] = side.Children.ToDictionary(AreaOf, part => part.GetAllBelow<Sprite>(inactiveToo: true));
        foreach (var (on, off) in trsDoorOn.Children.Zip(trsDoorOff.Children))
            DoorNodesDict[AreaOf(off)] = (DoorCtrl)NamedClasses.New(DoorClassType, AreaOf(off), ShapeOf(on), ShapeOf(off), this);
        OrderPriors.AddRange(ListInRow(1, '|').Select(Number));
    }

    static int AreaOf(Node part) => Number(part.Name) - 1;

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static TouchShape ShapeOf(Node leaf) => leaf.Get<TouchShape>() ?? throw new InvalidOperationException($"{leaf} has no touch shape");

    string[] ListInRow(int entry, char separator) =>
        Row.relatedStrVals.ElementAtOrDefault(entry)?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    // Doors

    protected override void LoadDefDirty()
    {
        base.LoadDefDirty();
        var states = Record.DoorState = new int[Find("min").Children.Count];
        foreach (var door in ListInRow(0, ';').Select(entry => entry.Split('|'))) states[Number(door[0]) - 1] = Number(door[1]);
    }

    protected internal override void RestoreState()
    {
        foreach (var (area, door) in DoorNodesDict) door.DoorState = Record.DoorState?.ElementAtOrDefault(area) == Open;
    }

    /// <summary>Only the doors take touches.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        DoorWith(hit.value.Shape) != null;

    DoorCtrl? DoorWith(TouchShape? shape) => DoorNodesDict.Values.FirstOrDefault(door => door.CheckInputValid(shape));

    protected virtual bool ClickTriggerValid(TazuGesture gesture) => true;

    protected virtual void OnClickHandle(TazuGesture gesture)
    {
        if (!ClickTriggerValid(gesture) || DoorWith(gesture.FirstCollider) is not { } door) return;
        door.DoorState = !door.DoorState;
        if (!ifDirtyValid) return;
        Record.DoorState = [.. Enumerable.Range(0, trsMin.Children.Count).Select(area => IsOpen(area) ? Open : 0)];
        Save();
    }

    bool IsOpen(int area) => DoorNodesDict.GetValueOrDefault(area) is { DoorState: true };

    /// <summary>Whether a held unit is hidden by its area's door.</summary>
    public bool IsBehindShutDoor(ITazuUnit unit) => DoorNodesDict.GetValueOrDefault(AreaOf(unit)) is { DoorState: false };

    // Contents

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        base.GetHolderFilterCondition(placer, raycast)
        && !DoorNodesDict.Values.Any(door => !door.DoorState && door.ColOff.Contains(raycast.value.Point));

    /// <summary>Nor does anything fall behind one that is let go between two doors.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        if (!base.CanPlacerPutOnThisHolder(placer, out validHoldId)) return false;
        GetPointDropArea(GetDropPoint(placer, placer.UnitView.TrsTazu.Position), out var area);
        return DoorNodesDict.GetValueOrDefault(area) is null or { DoorState: true };
    }

    /// <summary>The nearest line that isn't above the unit; when all are above, the nearest of those.</summary>
    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        var foot = FootOf(placer, worldpos);
        return DropPointsOf(foot).OrderBy(point => point.Y > foot.Y).ThenBy(point => Vector2.Distance(point, foot)).FirstOrDefault();
    }

    /// <summary>The nearest point of all landing lines, and the index of its area.</summary>
    protected virtual Vector2 GetPointDropArea(Vector2 pos, out int area)
    {
        (area, var point) = DropPointsOf(pos).Index().MinBy(line => Vector2.Distance(line.Item, pos));
        return point;
    }

    IEnumerable<Vector2> DropPointsOf(Vector2 origin) => MinmaxList.Select(line => GetDropPoint_Internal(origin, line.key, line.value));

    /// <summary>The foot decides the area: the middle of a tall thing may be nearer to the board above.</summary>
    protected override void SetPlacerDirtyHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        base.SetPlacerDirtyHandle(placer, worldpos);
        GetPointDropArea(FootOf(placer, worldpos), out var area);
        AreaUnitDict[placer.UnitIndex.InsId] = area;
    }

    /// <summary>What a reset brings home behind a shut door is hidden, like what is restored there.</summary>
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (ifLoadDirtyState && IsBehindShutDoor(placer)) placer.UnitView.TrsTazu.Active = false;
    }

    /// <summary>A reset takes a unit out through a shut door, and it mustn't stay hidden.</summary>
    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        if (AreaUnitDict.Remove(placer.UnitIndex.InsId)) placer.UnitView.TrsTazu.Active = true;
    }

    int AreaOf(ITazuUnit unit) => AreaUnitDict.GetValueOrDefault(unit.UnitIndex.InsId);

    // Draw order

    protected override List<ITazuUnit> GetOrderedPlacers() =>
        [.. base.GetOrderedPlacers().OrderBy(unit => OrderPriors.IndexOf(AreaOf(unit) + 1))];

    /// <summary>Area by area: its back, its contents, its front, its door.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        var contents = GetOrderedPlacers();
        for (var i = 0; i < MinmaxList.Count; i++)
        {
            var area = OrderPriors.Count > 0 ? OrderPriors[i] - 1 : i;
            order = NumberSprites(trsB, area, order);
            foreach (var unit in contents.Where(unit => AreaOf(unit) == area))
            {
                unit.ReOrder(order, ifSaveOrder: true);
                order = unit.RenderOrder.OrderMax;
            }
            order = NumberSprites(trsF, area, order);
            if (DoorNodesDict.TryGetValue(area, out var door)) order = door.Reorder(order);
        }
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }

    int NumberSprites(Node side, int area, int order)
    {
        foreach (var sprite in HolderSpDict[side].GetValueOrDefault(area) ?? []) sprite.Order = ++order;
        return order;
    }

    public override void Dispose()
    {
        base.Dispose();
        foreach (var door in DoorNodesDict.Values) door.Dispose();
    }
}

/// <summary>A holder with several doors: 1 for each area whose door is open.</summary>
public class NAreaDropperWithDoorHolderDirty(int behaviourID) : MultiAreaDropperHolderDirty(behaviourID)
{
    public int[]? DoorState;
}
