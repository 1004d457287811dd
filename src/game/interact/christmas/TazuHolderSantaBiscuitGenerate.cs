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
        var place = genNode.Position with { X = Chance.Between(trsMin.Position.X, trsMax.Position.X) };
        if (Produce(Chance.OneOf(biscuits), place)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } biscuit) return;
        SetPlacerOnHolder(biscuit, HoldId.Polygon, place, ifOrder: true, ifImmediately: false);
        PlaySound(BakedSound);
    }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer) => Stars(placer.UnitView.TrsTazu.Position);
}
