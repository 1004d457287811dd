using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A lamp that a child has put up: its switch is its node "trigger". While the room is being furnished it can only be
/// carried about.
/// </summary>
[Needs(TARGET_NODE_NAME, TRIGGER_NODE_NAME)]
[Reads("weight", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Needs<TouchShape>(TRIGGER_NODE_NAME)]
public class ClickChangeIntensity_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeLightIntensity_CB(inner, behaviourId), ITazuEdit
{
    TouchShape? col_trigger;

    public override void InitBehaviour()
    {
        col_trigger = Find(TRIGGER_NODE_NAME).Get<TouchShape>();
        base.InitBehaviour();
    }

    protected override void InitLightState() => Send(Events.INIT_DYNAMIC_LIGHT_STATE,
        new(this, int.Parse(Row.relatedStrVals[0], CultureInfo.InvariantCulture), ShowState));

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape != null && hit.value.Shape == (InEditState ? Sibling<TazuDraggerDecorator>()?.DragCollider : col_trigger);

    protected override void ClickHandle(TazuGesture gesture)
    {
        if (gesture.FirstCollider == col_trigger) base.ClickHandle(gesture);
    }
}

/// <summary>The same on furniture that also holds things, which decides what lies before what.</summary>
public sealed class ClickChangeIntensityAppendOnAreaDropperHolder_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeIntensity_EditMode_CB(inner, behaviourId)
{
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        if (Sibling<TazuHolderDecorator>() is { } holder) holder.ReOrder(baseOrder, ifSaveOrder);
        else base.ReOrder(baseOrder, ifSaveOrder);
    }
}

public class AppendOnAreaDropperEditModeLightCustomDirty(int behaviourID) : ClickChangeLightIntensityCustomDirty(behaviourID);
