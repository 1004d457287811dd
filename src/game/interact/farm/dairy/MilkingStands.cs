using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the two stands. Each asks the other when it gets an occupant; a jug is filled when both have one.</summary>
[Reads("partner", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public abstract class MilkingStand(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    /// <summary>The unit row of the jug on this stand; 0 for the stand that takes none.</summary>
    protected abstract int Jug { get; }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.CHECK_MILK, ChckMilk);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.CHECK_MILK, new(Row.relatedIntVal, Jug));
    }

    void ChckMilk(int jug)
    {
        if (ContainedUnits.Count == 0) return;
        Send(Events.TRY_TO_FULL_MILK, new(Jug != 0 ? Jug : jug, 0));
    }
}

/// <summary>Where the cow stands to be milked.</summary>
public sealed class TazuHolderCowHolder(ITazuUnit inner, int behaviourId) : MilkingStand(inner, behaviourId)
{
    protected override int Jug => 0;
}

/// <summary>Where the jug stands beside her.</summary>
public sealed class TazuHolderMilkholderHolder(ITazuUnit inner, int behaviourId) : MilkingStand(inner, behaviourId)
{
    protected override int Jug => ContainedUnits.Keys.LastOrDefault().Uid;
}
