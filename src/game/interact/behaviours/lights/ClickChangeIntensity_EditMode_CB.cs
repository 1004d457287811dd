using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A lamp that a child has put up, switched by its node "trigger". In edit mode only its drag collider can be touched.
/// </summary>
[Needs(TARGET_NODE_NAME, TRIGGER_NODE_NAME)]
[Reads("weight", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Needs<TouchShape>(TRIGGER_NODE_NAME)]
public class ClickChangeIntensity_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeLightIntensity_CB(inner, behaviourId), ITazuEdit
{
    protected override void Register()
    {
        var weight = int.Parse(Row.relatedStrVals[0], CultureInfo.InvariantCulture);
        Send(Events.INIT_DYNAMIC_LIGHT_STATE, new(this, weight, ShowState));
        AtEnd(() => Send(Events.UPDATE_SCENE_LIGHT_INTENSITY, new(UnitIndex, ShowState)));    // an unlit lamp takes its darkness along
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape is { } shape && shape == col_trigger, evenIfLocked: true);

    protected override bool InputCheckValidate(TazuGesture gesture) => gesture.FirstCollider == col_trigger;
}

/// <summary>Such a lamp on furniture that also holds things.</summary>
public sealed class ClickChangeIntensityAppendOnAreaDropperHolder_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeIntensity_EditMode_CB(inner, behaviourId);

public class AppendOnAreaDropperEditModeLightCustomDirty(int behaviourID) : ClickChangeLightIntensityCustomDirty(behaviourID);
