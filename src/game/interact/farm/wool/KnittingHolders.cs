using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The knitting machine's peg for yarn. What lies on it when a piece of knitwear is finished is used up.</summary>
[Reads("partner", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
[Reads("machine", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(tazuUnitItem))]
public sealed class TazuHolderLinePut(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The yarn that was put here last; null once any yarn has been taken off.</summary>
    TazuIndex? target;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.CHECK_LINE_HOLDER, CheckLine);
        On(Events.CREAT_LINE_PRODUCT, (_, product) =>
        {
            if (product != 0) Run(RoolBackMyself());
        });
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        target = placer.UnitIndex;
        if (IsSceneReady) Send(Events.CHECK_PAPER_HOLDER, new(Row.relatedIntVal, true));
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        target = null;
    }

    void CheckLine(int product)
    {
        if (target != null)
            Send(Events.CREAT_LINE_PRODUCT, new(UnitRows.Parse(Row.relatedStrVals[0]), product));
    }

    IEnumerator RoolBackMyself()
    {
        yield return Wait.Seconds(Line_Handle_CB.SecondsOfKnitting);
        if (target is { } yarn) Send(Events.TRY_ROLLBACK_TARGET_UNIT, yarn);
    }
}

/// <summary>The knitting machine's slot for a pattern card. Card and yarn start the machine, whichever comes last.</summary>
[Reads("partner", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
[Reads("machine", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(tazuUnitItem))]
public sealed class TazuHolderLinePaper(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    /// <summary>The unit row of the knitwear, by that of its card.</summary>
    static readonly Dictionary<int, int> alltarget = new()
    {
        [32166] = 32186,
        [32167] = 32184,
        [32168] = 32188,
        [32207] = 32183,
        [32208] = 32185,
        [32209] = 32187,
    };

    /// <summary>What the card in the slot stands for; 0 without one.</summary>
    int Product => alltarget.GetValueOrDefault(ContainedUnits.Keys.LastOrDefault().Uid);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.CHECK_PAPER_HOLDER, CheckPaper);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        placer.UnitView.TrsTazu.Find("drop")?.Active = false;
        if (Product != 0 && IsSceneReady) Send(Events.CHECK_LINE_HOLDER, new(Row.relatedIntVal, Product));
    }

    void CheckPaper()
    {
        if (Product != 0)
            Send(Events.CREAT_LINE_PRODUCT, new(UnitRows.Parse(Row.relatedStrVals[0]), Product));
    }
}
