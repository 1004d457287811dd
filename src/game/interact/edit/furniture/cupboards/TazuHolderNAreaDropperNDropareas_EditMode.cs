using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture with lanes that can be shut one by one.</summary>
public class TazuHolderNAreaDropperNDropareas_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperNDroparea(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: IsDoor(hit.value.Shape));
}

public class NAreaDropperNDroparesEditHolderDirty(int behaviourID) : NAreaDropperHolderDirty(behaviourID);
