using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wok, or what lies in it: it smokes as long as the stove under it burns.</summary>
public sealed class StoveFireEventChineseRestaurant_CB(ITazuUnit inner, int behaviourId)
    : StoveFireSuperMarketReceiver_CB(inner, behaviourId)
{
    EffData? smokeEff;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX, StoveFireStatWithIndexHandle);
        AtEnd(ClearSmoke);
    }

    void StoveFireStatWithIndexHandle(TazuIndex stove, bool isBurning)
    {
        List<int> chain = [];
        TazuInteractUtils.Instance.GetGraphRootNodes(UnitIndex.InsId, chain);
        if (!chain.Contains(stove.InsId)) return;
        if (!isBurning)
        {
            ClearSmoke();
            return;
        }
        if (smokeEff == null) Smoke();
    }

    void Smoke()
    {
        var place = Sibling<TazuPlacerDecoratorBase>()?.RestingPlace ?? View.Position;    // it may still be falling to the stove
        smokeEff = TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_GRILLED, place);
        smokeEff?.duration = float.MaxValue;
        foreach (var smoke in smokeEff?.effIns.GetAllBelow<Particles>() ?? []) smoke.Seconds = float.MaxValue;
    }

    void ClearSmoke()
    {
        TazuEffectManager.Instance.ClearEffect(smokeEff);
        smokeEff = null;
    }
}
