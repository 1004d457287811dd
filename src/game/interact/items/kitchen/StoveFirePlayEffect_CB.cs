using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that follow the fire of one stove.</summary>
[Reads("stove", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public abstract class StoveFireSuperMarketReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => On(Events.SUPERMARKET_STOVE_FIRE_STATE, StoveFireStateHandle);

    /// <param name="fire">The unit id of any stove, and whether that stove burns now.</param>
    protected virtual void StoveFireStateHandle(int stove, bool isBurning)
    {
        if (stove == Row.relatedIntVal) ExecuteState(isBurning);
    }

    protected virtual void ExecuteState(bool isBurning) { }
}

/// <summary>A pan that smokes when the stove under it is lit.</summary>
[NeedsBefore(typeof(TazuPlacerDecoratorBase))]
public sealed class StoveFirePlayEffect_CB(ITazuUnit inner, int behaviourId) : StoveFireSuperMarketReceiver_CB(inner, behaviourId)
{
    protected override void ExecuteState(bool isBurning)
    {
        if (isBurning && HeldBy.Uid == Row.relatedIntVal) TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_GRILLED, View.Position);
    }
}
