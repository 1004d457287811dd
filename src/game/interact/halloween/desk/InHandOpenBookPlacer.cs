namespace QuorrinWorld.Interact;

/// <summary>A spell book, which is open while somebody has it in a hand.</summary>
public sealed class InHandOpenBookPlacer(ITazuUnit inner, int behaviourId) : ComesAliveInHand(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Live(inHand: false);
    }

    protected override void Live(bool inHand) => View.Find("open")?.Active = inHand;
}
