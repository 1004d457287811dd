using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An electric hob: a pot on it starts the hood, and while the hood runs, the ring glows.</summary>
[Needs("fire")]
[Reads("hood", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class TazuHolderDiancilu(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Glow(false);
        On(Events.TRY_TO_OPEN_FIRE, (_, plate) => GlowIfMine(plate, true));
        On(Events.TRY_TO_CLOSE_FIRE, (_, plate) => GlowIfMine(plate, false));
    }

    void GlowIfMine(int plate, bool isHot)
    {
        if (plate == TazuUnitCfg.id) Glow(isHot);
    }

    void Glow(bool isHot) => Find("fire").Active = isHot;

    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        if (ContainedUnits.Count > 0) Smoke();
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Smoke();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.TRY_TO_STOP_SMOKE, new(0, Row.relatedIntVal));
    }

    void Smoke() => Send(Events.TRY_TO_SMOKE, new(0, Row.relatedIntVal));
}
