using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A cinema seat: whoever sits in it is a silhouette, and nobody can take the popcorn out of its hands. What it gets while it is
/// seated stays bright, and can be taken back. A <see cref="Backlight"/> in the drawing gives the silhouette a rim of light.
/// </summary>
public sealed class TazuHolderCinemaCustomer(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    public const string COLOR_PROP_NAME = MaterialSettings.Tint;

    /// <summary>The tint in the light, and that of a silhouette.</summary>
    public static readonly DKValue<Color, Color> ColorState = new(Color.White, new Color(0, 0, 0));

    readonly HashSet<Renderer> allrenders = [];

    Backlight? backlight;

    /// <summary>What the occupant brought along, and can't be dragged now.</summary>
    readonly List<TazuIndex> locked = [];

    /// <summary>The instance numbers of what the occupant got while it was seated.</summary>
    List<int> Given => State<CinemaCustomerRoleHolderDirty>().given ??= [];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        backlight = View.GetBelow<Backlight>(inactiveToo: true);
        RollbackGraph.EdgeAdded += NoteGift;
        RollbackGraph.EdgeRemoved += Free;
        AtEnd(() =>
        {
            RollbackGraph.EdgeAdded -= NoteGift;
            RollbackGraph.EdgeRemoved -= Free;
            LightUp();
        });
    }

    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        var gifts = Given.SelectMany(UnitsIn).ToList();
        foreach (var possession in UnitsIn(placer.UnitIndex.InsId).Skip(1).Except(gifts))
        {
            locked.Add(possession.UnitIndex);
            Send(Events.UPDATE_DRAGGER_VALID_STATE, new(possession.UnitIndex, false));
        }
        foreach (var renderer in RenderersOf(placer).Except(gifts.SelectMany(RenderersOf)))
            if (allrenders.Add(renderer)) renderer.Overrides.Set(COLOR_PROP_NAME, ColorState.value);
        LightTheRim();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        allrenders.UnionWith(RenderersOf(placer));    // a tail that came with a costume is a copy of the black trunk
        LightUp();
        if (!ifDirtyValid) return;
        Given.Clear();
        Save();
    }

    /// <summary>Called for every unit in the world that comes to a holder.</summary>
    void NoteGift(int holder, int unit)
    {
        if (!ifDirtyValid || holder == UnitIndex.InsId || !RollbackGraph.Leads(UnitIndex.InsId, holder)) return;
        Given.Add(unit);
        Save();
    }

    /// <summary>Called for every unit in the world that leaves a holder, also when another thing has knocked it off.</summary>
    void Free(int holder, int unit)
    {
        if (holder == UnitIndex.InsId || !RollbackGraph.Leads(UnitIndex.InsId, holder)) return;
        foreach (var member in UnitsIn(unit))
        {
            Unlock(member.UnitIndex);
            ResetRenderers(RenderersOf(member));
        }
        if (ifDirtyValid && Given.Remove(unit)) Save();
    }

    void LightUp()
    {
        foreach (var possession in locked.ToArray()) Unlock(possession);
        ResetRenderers([.. allrenders]);
    }

    void Unlock(TazuIndex possession)
    {
        if (locked.Remove(possession)) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(possession, true));
    }

    /// <summary>Takes only the tint away: a person's skin colour is among the same settings.</summary>
    void ResetRenderers(List<Renderer> renderers)
    {
        foreach (var renderer in renderers)
            if (allrenders.Remove(renderer)) renderer.Overrides.Remove(COLOR_PROP_NAME);
        LightTheRim();
    }

    void LightTheRim()
    {
        backlight?.Figures.Clear();
        backlight?.Figures.AddRange(allrenders);
    }

    static List<Renderer> RenderersOf(ITazuUnit unit) => unit.UnitView.TrsTazu.GetAllBelow<Renderer>(inactiveToo: true);

    static IEnumerable<ITazuUnit> UnitsIn(int unit) =>
        TazuInteractUtils.WithContents(unit).Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>();
}

/// <summary>Who sits in a cinema seat, and what it got there.</summary>
public class CinemaCustomerRoleHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID)
{
    public List<int>? given;
}
