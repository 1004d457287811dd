using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chest of drawers: a tap opens or shuts one. A shut drawer hides its lane.</summary>
/// <remarks>The children of "f" are the drawers, named like their lanes, each with an open look "on" and a shut look "off".</remarks>
[Needs("droparea", "min", "max", "f")]
public class TazuHolderNAreaDrooperNDropareaWithDoor(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropperNDroparea(inner, behaviourId)
{
    protected List<DoorDrawer> AllDrawer { get; } = [];

    protected TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    NAreadropperNDropareaWithDoorHolderDirty Record => State<NAreadropperNDropareaWithDoorHolderDirty>();

    protected override void InitAllDropNodes()
    {
        base.InitAllDropNodes();
        foreach (var front in Find("f").Children)
        {
            var lane = (NdropareaDropNode)AllDropNodes[int.Parse(front.Name, CultureInfo.InvariantCulture)];
            AllDrawer.Add(new DoorDrawer(lane, LeafOf(front, "on"), LeafOf(front, "off"), this));
        }
    }

    static TouchShape LeafOf(Node front, string look) =>
        front.Find(look)?.Get<TouchShape>() ?? throw new InvalidOperationException($"{front} has no touch shape \"{look}\"");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected internal override void RestoreState()
    {
        foreach (var drawer in AllDrawer) drawer.DoorState = Record.DoorState.GetValueOrDefault(drawer.NodeData.Index);
    }

    /// <summary>Only the drawers take touches.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        DrawerWith(hit.value.Shape) != null && DraggerIns is null or { CanBeDragged: true };

    protected DoorDrawer? DrawerWith(TouchShape? shape) => shape == null ? null : AllDrawer.Find(drawer => drawer.CheckInputValid(shape));

    protected virtual void OnClickHandle(TazuGesture gesture) => ClickExeHandle(gesture);

    protected virtual void ClickExeHandle(TazuGesture gesture)
    {
        if (DrawerWith(gesture.FirstCollider) is not { } drawer) return;
        drawer.DoorState = !drawer.DoorState;
        if (!ifDirtyValid) return;
        foreach (var each in AllDrawer) Record.DoorState[each.NodeData.Index] = each.DoorState;
        Save();
    }

    protected override bool IsOpen(IReorder lane) => !AllDrawer.Exists(drawer => drawer.NodeData == lane && !drawer.DoorState);

    /// <summary>Nothing goes through the front of a shut drawer.</summary>
    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        base.GetHolderFilterCondition(placer, raycast)
        && !AllDrawer.Exists(drawer => !drawer.DoorState && drawer.ColOff.Contains(raycast.value.Point));

    public override void Dispose()
    {
        base.Dispose();
        foreach (var drawer in AllDrawer) drawer.Dispose();
        AllDrawer.Clear();
    }

    public class DoorDrawer(NdropareaDropNode lane, TouchShape on, TouchShape off, TazuHolderNAreaDrooperNDropareaWithDoor holder)
        : LeafDoor(on, off)
    {
        public NdropareaDropNode NodeData { get; } = lane;

        public TazuHolderNAreaDrooperNDropareaWithDoor Instance { get; } = holder;

        protected override void ChangeState(bool state)
        {
            base.ChangeState(state);
            Send(Events.NDROPAREA_NAREADROPPER_WITH_DOOR_STATE_CHANGED, new(Instance.Listener, state));
            NodeData.SetShowHide(state);
        }
    }
}

/// <summary>Whether each drawer is open, by the number of its lane.</summary>
public class NAreadropperNDropareaWithDoorHolderDirty(int behaviourID) : NAreaDropperNDroparesEditHolderDirty(behaviourID)
{
    public OrderedDictionary<int, bool> DoorState = [];
}
