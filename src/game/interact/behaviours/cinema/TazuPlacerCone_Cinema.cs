using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cone that shows its filling in "cream", and can be taken by that too. The filling is not saved.</summary>
[Needs("cone", "cream")]
[Needs<Sprite>("cone")]
[Needs<Sprite>("cream")]
public class TazuPlacerCone_Cinema(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public Sprite spCream => field ??= Find("cream").Get<Sprite>()!;

    /// <summary>Whether it is filled.</summary>
    public bool IfCreaming => spCream.Picture != null;

    private protected LoadedPicture Filling => field ??= new LoadedPicture(spCream);

    public override void InitBehaviour()
    {
        Filling.Clear();
        AtEnd(Filling.Clear);
        OnMine(Events.CINEMA_CONE_ADD_CREAM, AddCreamHandle);
    }

    protected virtual void AddCreamHandle(string address) => AddCream(address);

    public void AddCream(string address)
    {
        Filling.Show(address);
        AdjustPlacerNodes();
    }

    public void AdjustPlacerNodes()
    {
        if (Sibling<TazuDraggerDecorator>()?.DragCollider is not PolygonShape outline || !IfCreaming) return;
        TazuInteractUtils.AdjustPolygonColliderToBounds(outline, Find("cone").Get<Sprite>()!.Bounds.Union(spCream.Bounds));
    }
}

/// <summary>A popcorn case. It takes no ice cream, and is empty again when somebody has eaten from it.</summary>
public sealed class TazuPlacerCornCase_Cinema(ITazuUnit inner, int behaviourId) : TazuPlacerCone_Cinema(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.CINEMA_CASE_ADD_POPCORN, AddCornHandle);
        On(Events.CINEMA_CASE_TRIGGER_EAT, PopcornBeenEatenHandle);
    }

    protected override void AddCreamHandle(string address) { }

    void AddCornHandle(string address) => AddCream(address);

    void PopcornBeenEatenHandle(TazuRoleView.IBody eater, TazuIndex food)
    {
        if (food != UnitIndex) return;
        eater.Head?.StartEatHandle(default);
        Filling.Clear();
    }
}
