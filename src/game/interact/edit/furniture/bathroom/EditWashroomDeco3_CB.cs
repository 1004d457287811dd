using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A washstand: in play a finger finds its drawers and the tap of its basin, and in edit mode only its drag collider. Write it last in
/// the unit's row.
/// </summary>
[Needs("trigger")]
[Needs<TouchShape>("trigger")]
[NeedsBefore(typeof(TazuHolderNAreadropperNDropareaWithDoor_EditMode))]
[NeedsBefore(typeof(EditDeco3Waterline_CB))]
public sealed class EditWashroomDeco3_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    TazuHolderNAreadropperNDropareaWithDoor_EditMode HolderIns =>
        field ??= Sibling<TazuHolderNAreadropperNDropareaWithDoor_EditMode>()!;

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        var isFaucet = hit.value.Shape?.Node == Find("trigger") && Sibling<TazuDraggerDecorator>() is { CanBeDragged: true };
        return SelectsFurniture(hit, inPlay: isFaucet || HolderIns.CanBeSelected(hit, hits));
    }
}

/// <summary>The basin of a washstand: only its faucet answers.</summary>
[Needs("drop", "watermask", "watermask/waterline", "trigger")]
[Needs<TouchShape>("trigger")]
public sealed class EditDeco3Waterline_CB(ITazuUnit inner, int behaviourId) : WaterlineCtrl_EditMode_CB(inner, behaviourId)
{
    protected override Node? Faucet => Find("trigger");
}
