namespace QuorrinWorld.Interact;

/// <summary>Santa's wrapping table: it never runs out of paper, and wraps each thing in another one of its row's designs.</summary>
[Needs("droparea", "min", "max")]
public sealed class TazuHolderSantaPackGift(ITazuUnit inner, int behaviourId) : TazuHolderPackGift(inner, behaviourId)
{
    protected override void LoadExraNodes() { }

    protected override void ExtraInitBehaviourHandle() { }

    protected override void TryGenNewPaper(int id) { }

    public override bool IfCanPack() => true;

    protected override int CostTopPaper() => ParsePaper(Chance.OneOf(Row.relatedStrVals));

    protected override void PackGiftFinishHandle() => Analytics.Xmas_PackGiftTimes();
}
