namespace QuorrinWorld.Interact;

/// <summary>Base of a bookcase whose books change places. All books of the scene share one game.</summary>
public abstract class AbsBookGame(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The arrangement: the slot of each book's row.</summary>
    public static OrderedDictionary<int, int> allbookitem { get; } = [];

    /// <summary>The raised book, which waits for another one.</summary>
    public static BookItem_CB? target { get; set; }

    /// <summary>The other one, while the two change places.</summary>
    public static BookItem_CB? second { get; set; }

    public override void InitBehaviour()
    {
        InitLiquidState();
        OnSceneReady(OrderBook);
    }

    /// <summary>Whether a book can be raised.</summary>
    public virtual bool ContainerCanBeFullfilled() => target == null;

    /// <summary>Fills the arrangement as it was left.</summary>
    protected virtual void InitLiquidState() { }

    /// <summary>Hook: the scene is built, and the books can take their places.</summary>
    protected virtual void OrderBook() { }
}
