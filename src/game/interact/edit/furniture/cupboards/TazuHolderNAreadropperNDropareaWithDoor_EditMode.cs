using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chest of drawers that is furniture. In its row, <c>doors=0|1,2|1</c> opens drawers 0 and 2 at first.</summary>
[Reads("doors", nameof(tazuHolderBehaviourItem.relatedStrVals))]
public class TazuHolderNAreadropperNDropareaWithDoor_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDrooperNDropareaWithDoor(inner, behaviourId), ITazuEdit
{
    protected override void LoadDefDirty()
    {
        base.LoadDefDirty();
        ReadDoors(State<NAreadropperNDropareaWithDoorHolderDirty>().DoorState);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: base.CanBeSelected(hit, hits));
}

public class NAreadropperNDropareaWithDoorEditHolderDirty(int behaviourID) : NAreadropperNDropareaWithDoorHolderDirty(behaviourID);
