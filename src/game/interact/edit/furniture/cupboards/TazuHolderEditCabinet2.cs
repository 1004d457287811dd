using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A chest of drawers that come out one above the other: an open drawer hides what is in the next one below, and stops a finger from
/// opening it.
/// </summary>
/// <remarks>
/// Drawers are named like their lanes: the inside of the open drawer in "back", its front in "front", and the shut drawer in "off".
/// In the row, <c>doors=0|1,2|1</c> opens drawers 0 and 2 at first.
/// </remarks>
[Needs("droparea", "min", "max", "back", "front", "off")]
[Reads("doors", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public class TazuHolderEditCabinet2(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropperNDropareas_EditMode(inner, behaviourId)
{
    /// <summary>The drawers from top to bottom.</summary>
    protected List<CoverDrawer> AllDrawers { get; } = [];

    EditCabinet2HolderDirty Record => State<EditCabinet2HolderDirty>();

    protected override void InitAllDropNodes()
    {
        base.InitAllDropNodes();
        foreach (var inside in Find("back").Children)
        {
            var lane = (NdropareaDropNode)AllDropNodes[int.Parse(inside.Name, CultureInfo.InvariantCulture)];
            AllDrawers.Add(new CoverDrawer(this, lane, inside, LeafOf("front", inside.Name), LeafOf("off", inside.Name)));
        }
    }

    TouchShape LeafOf(string look, string drawer) =>
        Find($"{look}/{drawer}").Get<TouchShape>() ?? throw new InvalidOperationException($"{look}/{drawer} has no touch shape");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected override void LoadDefDirty()
    {
        base.LoadDefDirty();
        ReadDoors(Record.CoverState);
    }

    protected internal override void RestoreState()
    {
        foreach (var drawer in AllDrawers) drawer.DoorState = Record.CoverState.GetValueOrDefault(drawer.NodeData.Index);
        ShowWhatIsSeen();
    }

    void OnClickHandle(TazuGesture gesture)
    {
        if (AllDrawers.Find(drawer => drawer.CheckInputValid(gesture.FirstCollider)) is not { } tapped) return;
        tapped.DoorState = !tapped.DoorState;
        ShowWhatIsSeen();
        foreach (var drawer in AllDrawers) Record.CoverState[drawer.NodeData.Index] = drawer.DoorState;
        Save();
    }

    void ShowWhatIsSeen()
    {
        var isCovered = false;
        foreach (var drawer in AllDrawers)
        {
            drawer.NodeData.SetShowHide(drawer.DoorState && !isCovered);
            drawer.ColOff.Enabled = drawer.DoorState || !isCovered;
            isCovered = drawer.DoorState;
        }
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape is { } shape && AllDrawers.Exists(drawer => drawer.CheckInputValid(shape)));

    protected override bool IsOpen(IReorder lane) => lane is NdropareaDropNode { ShowState: true };

    // Draw order: the fronts of open drawers lie before everything

    protected override bool IsBehindLanes(Node part) => part.Name != "front" && base.IsBehindLanes(part);

    protected override IEnumerable<IReorder> ReorderedParts => [.. base.ReorderedParts, .. AllDrawers];

    public class CoverDrawer(TazuHolderEditCabinet2 cabinet, NdropareaDropNode lane, Node inside, TouchShape on, TouchShape off)
        : LeafDoor(on, off), IReorder
    {
        public NdropareaDropNode NodeData { get; } = lane;

        public int Index => NodeData.Index;

        protected override void ChangeState(bool state)
        {
            base.ChangeState(state);
            inside.Active = state;
            Send(Events.EDITCABINET2_STATE_CHANGED, new(cabinet.Listener, state));
        }

        public int ReOrder(int baseorder, bool ifSaveOrder) => Extensions.ReorderGenericNode(ColOn.Node, baseorder);
    }
}

/// <summary>Whether each drawer is open, by the number of its lane.</summary>
public class EditCabinet2HolderDirty(int behaviourID) : NAreaDropperNDroparesEditHolderDirty(behaviourID)
{
    public OrderedDictionary<int, bool> CoverState = [];
}
