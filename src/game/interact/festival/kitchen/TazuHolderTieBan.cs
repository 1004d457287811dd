using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A griddle: whatever is put on it hisses, and the hood smokes until the last thing is taken off.</summary>
[Reads("hood", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class TazuHolderTieBan(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    [Sound] const int Hisses = 3830;

    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        if (ContainedUnits.Count > 0) Smoke();
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!IsSceneReady) return;
        PlaySound(Hisses);
        Smoke();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        if (ContainedUnits.Count == 0) Send(Events.TRY_TO_STOP_SMOKE, new(0, Row.relatedIntVal));
    }

    void Smoke() => Send(Events.TRY_TO_SMOKE, new(0, Row.relatedIntVal));
}
