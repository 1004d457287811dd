namespace QuorrinWorld.Interact;

/// <summary>The dairy's board: the sign on it chooses the product. Its button is down while a jug fills.</summary>
[Needs("up", "down")]
public sealed class TazuHolderMakeMilkSign(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    /// <summary>The unit row of the product, by that of its sign.</summary>
    static readonly Dictionary<int, int> allindex = new()
    {
        [32062] = 32066,
        [32039] = 32067,
        [32063] = 32068,
        [32064] = 32069,
        [32065] = 32070,
    };

    /// <summary>The board that was built last.</summary>
    public static TazuHolderMakeMilkSign? instence => Living<TazuHolderMakeMilkSign>.All.LastOrDefault();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuHolderMakeMilkSign>.Add(this));
        Find("down").Active = false;
        OnMyRow(Events.CHECK_PRESS_BUTTON, Check);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        placer.UnitView.TrsTazu.Find("drop")?.Active = false;
        if (allindex.TryGetValue(placer.TazuUnitCfg.id, out var product)) Send(Events.CHANGE_MILK_CLASS, new(product, 0));
    }

    void Check(bool isDown)
    {
        (Find("down").Active, Find("up").Active) = (isDown, !isDown);
    }
}
