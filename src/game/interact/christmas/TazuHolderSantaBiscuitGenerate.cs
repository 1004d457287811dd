using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A tray that bakes: at each tap one of its biscuits drops onto a free place. It takes no other things.</summary>
[Needs("droparea", "min", "max", TriggerNode, GenNode)]
[Needs<TouchShape>(TriggerNode)]
[Reads("biscuits", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(tazuUnitItem))]
public sealed class TazuHolderSantaBiscuitGenerate(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string TriggerNode = "trigger", GenNode = "gen";

    /// <summary>From the middle of a biscuit to that of the next one.</summary>
    const float BiscuitWidth = 1.1f;

    [Sound] const int BakedSound = 3720;

    TouchShape colTrigger = null!;
    Node genNode = null!;
    int[] biscuits = [];

    public override void InitBehaviour()
    {
        (colTrigger, genNode) = (Find(TriggerNode).Get<TouchShape>()!, Find(GenNode));
        biscuits = [.. Row.relatedStrVals.Select(biscuit => int.Parse(biscuit, CultureInfo.InvariantCulture))];
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape == colTrigger;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => biscuits.Contains(placer.TazuUnitCfg.id);

    void OnClickHandle()
    {
        if (!HasRoom || FreePlaces() is not { Length: > 0 } free) return;
        var place = genNode.Position with { X = Chance.OneOf(free) };
        if (Produce(Chance.OneOf(biscuits), place)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } biscuit) return;
        SetPlacerOnHolder(biscuit, HoldId.Polygon, place, ifOrder: true, ifImmediately: false);
        PlaySound(BakedSound);
    }

    /// <summary>As many places as biscuits can lie side by side, without those that are covered.</summary>
    float[] FreePlaces()
    {
        var (left, length) = (trsMin.Position.X, trsMax.Position.X - trsMin.Position.X);
        var gaps = (int)(length / BiscuitWidth);
        return [.. Enumerable.Range(0, gaps + 1).Select(i => left + i * length / gaps).Where(IsFree)];

        bool IsFree(float place) => HeldUnits.All(biscuit => MathF.Abs(biscuit.UnitView.TrsTazu.Position.X - place) >= BiscuitWidth);
    }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer) => Stars(placer.UnitView.TrsTazu.Position);
}
