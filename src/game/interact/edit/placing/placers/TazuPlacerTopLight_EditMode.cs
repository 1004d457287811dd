using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp or decoration that hangs from the ceiling's rail. Let go anywhere else, it falls, and stands on its lower end.</summary>
public sealed class TazuPlacerTopLight_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCommon_EditMode(inner, behaviourId)
{
    public override Node TrsDropRoot => field ??= new Node("lower end", View) { LocalPosition = new(DropNodeOffset, 0) };

    public override Vector2 DropNodeOffset => new(0, Sibling<TazuDraggerDecorator>()?.DragCollider is { } shape
        ? View.PointToLocal(shape.Bounds.Min).Y
        : 0);

    /// <summary>What stands on the floor is sorted by the end on which it stands.</summary>
    public override Node TrsSortRoot => TrsDropRoot;

    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder is TazuHolderSceneLight_EditMode && base.CanGoTo(holder, hit);
}
