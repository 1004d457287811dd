using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A basket, a tray: an area dropper that can be carried with its contents.</summary>
public class TazuHolderAreaDropperDraggable(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        DraggerIns?.CanBeSelected(hit, hits) == true;
}

public class DraggableAreaDropperHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
