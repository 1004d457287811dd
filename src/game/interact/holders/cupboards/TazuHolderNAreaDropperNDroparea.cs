using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture whose lanes can be shut one by one: each has a drop area of its own, a child of "droparea".</summary>
[Needs("droparea", "min", "max")]
public class TazuHolderNAreaDropperNDroparea(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropper(inner, behaviourId)
{
    /// <summary>The drop areas by the numbers of their lanes.</summary>
    public OrderedDictionary<int, PolygonShape> AllDropAreas { get; } = [];

    protected override void InitDropAreaCollider() { }

    /// <summary>Which drawers are open at first: the row's <c>doors=0|1,2|1</c> opens 0 and 2.</summary>
    protected void ReadDoors(OrderedDictionary<int, bool> states)
    {
        const int Open = 1;
        foreach (var entry in Row.relatedStrVals)
        {
            var numbers = Array.ConvertAll(entry.Split('|'), text => int.Parse(text, CultureInfo.InvariantCulture));
            states[numbers[0]] = numbers[1] == Open;
        }
    }

    protected override void InitAllDropNodes()
    {
        foreach (var area in Find("droparea").Children)
        {
            var lane = int.Parse(area.Name, CultureInfo.InvariantCulture);
            var shape = AllDropAreas[lane] = area.Get<PolygonShape>() ?? throw new InvalidOperationException($"{area} has no polygon");
            AllDropNodes[lane] = new NdropareaDropNode(this, lane, shape);
        }
    }

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        raycast.value.Shape is PolygonShape area && AllDropAreas.ContainsValue(area) || base.GetHolderFilterCondition(placer, raycast);

    /// <summary>Also shows what was hidden in a shut lane.</summary>
    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        placer.UnitView.TrsTazu.Active = true;
    }

    /// <summary>Nothing behind the shut door is drawn, and what is let go in front of it finds no lane.</summary>
    protected override void SetBehindDoor(DropNode lane, bool isOpen)
    {
        ((NdropareaDropNode)lane).SetShowHide(isOpen);
        base.SetBehindDoor(lane, isOpen);
    }

    /// <summary>A lane that can be shown and hidden with everything in it.</summary>
    public class NdropareaDropNode(TazuHolderNAreaDropper holder, int index, PolygonShape area)
        : DropNode(holder, index, area, area.Paths[0])
    {
        readonly TazuHolderNAreaDropper holder = holder;

        /// <summary>Whether the lane was last shown; false at first.</summary>
        public bool ShowState { get; private set; }

        public void SetShowHide(bool state)
        {
            ShowState = state;
            foreach (var unit in holder.UnitsIn(Index)) unit.UnitView.TrsTazu.Active = state;
            droparea.Node.Active = state;
        }
    }
}
