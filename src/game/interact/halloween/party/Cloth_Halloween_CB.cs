namespace QuorrinWorld.Interact;

/// <summary>Counts how often somebody puts on one of the marked costumes.</summary>
public sealed class Cloth_Halloween_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The instance numbers of the marked costumes.</summary>
    public static List<int> allcloth { get; } = [];

    public override void InitBehaviour() => On(Events.PUT_ON_ROLE_WEAR, (_, costume) =>
    {
        if (allcloth.Contains(costume)) Analytics.Express_ChangeCloth();
    });
}
