using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The scroll view of the creator's carousel, which tells the window of each drag.</summary>
public sealed class RoleScrollRect : ScrollView
{
    public override bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        if (UICreateRole.RoleItem.DragScrollRectValidate?.Invoke() != true) return false;
        var isReplaced = phase is PointerPhase.Drag or PointerPhase.EndDrag && pointer.FingerIndex != DraggingFinger;
        if (isReplaced) return true;    // a later finger has taken the carousel over
        var isTaken = base.OnPointer(phase, pointer);
        if (phase == PointerPhase.BeginDrag) Events.BEGIN_DRAG_ROLE_SCROLLRECT.Send();
        if (phase == PointerPhase.Drag) Events.DRAGGING_ROLE_SCROLLRECT.Send();
        if (phase == PointerPhase.EndDrag) Events.END_DRAG_ROLE_SCROLLRECT.Send();
        return isTaken;
    }
}
