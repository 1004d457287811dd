using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture, which a finger moves while the room is being edited and not otherwise.</summary>
public class TazuDraggerNormal_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId), ITazuEdit, IEditDragger
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false, evenIfLocked: true);

    public override bool CheckDragActionTrigger(TazuGesture gesture) => InEditState && base.CheckDragActionTrigger(gesture);

    public virtual Vector3 RedirectUnitPos() => View.Position;
}
