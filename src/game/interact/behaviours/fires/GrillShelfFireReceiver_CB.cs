using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that follow one fire.</summary>
[ListensTo("fire", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public abstract class AbsFireStateRceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => On(Events.TRIGGER_EVET_FIRE_STATE, TriggerFireStateHandle);

    protected virtual void TriggerFireStateHandle(int fire, ESwitchState state)
    {
        if (fire == Row.relatedIntVal) TriggerState(state);
    }

    protected abstract void TriggerState(ESwitchState state);
}

/// <summary>A grill: while its fire burns, the first thing that lies on it sizzles and browns, if that is raw food.</summary>
[NeedsBefore(typeof(TazuHolderDecorator))]
public sealed class GrillShelfFireReceiver_CB(ITazuUnit inner, int behaviourId) : AbsFireStateRceiver_CB(inner, behaviourId)
{
    [Sound] const int Sizzle = 5026;
    [Effect] const int Smoke = 102;

    /// <summary>Kept between the fire's announcements, because looking it up boxes the key until the runtime has optimised that.</summary>
    ITazuUnit? first;

    bool isBurning;

    TazuHolderDecorator shelfholder => field ??= Sibling<TazuHolderDecorator>()!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnSceneReady(() => Brown(isHeard: false));    // a toaster sends its state before its saved bread is loaded
    }

    protected override void TriggerState(ESwitchState state)
    {
        isBurning = state == ESwitchState.On;
        Brown(isHeard: IsSceneReady);
    }

    void Brown(bool isHeard)
    {
        if (!isBurning || shelfholder.ContainedUnits.Count == 0) return;
        var index = shelfholder.ContainedUnits.GetAt(0).Key;
        if (first?.UnitIndex != index) first = TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index);
        if (first?.GetTargetBehaviourDecorator<TazuEatableDecoratorBase>() is not { IfGrilled: false } food) return;

        if (isHeard) PlaySound(Sizzle);
        TazuEffectManager.Instance.PlayEffAtPos(Smoke, food.UnitView.TrsTazu.Position);
        Send(Events.FOOD_BEEN_GRILLED, food.UnitIndex);
    }
}
