using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cinema seat: whoever sits in it is a silhouette, and nobody can take the popcorn out of its hands.</summary>
public sealed class TazuHolderCinemaCustomer(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    public const string COLOR_PROP_NAME = MaterialSettings.Tint;

    /// <summary>The tint in the light, and that of a silhouette.</summary>
    public static readonly DKValue<Color, Color> ColorState = new(Color.White, new Color(0, 0, 0));

    readonly HashSet<Renderer> allrenders = [];

    /// <summary>What the occupant wears and holds, and nobody can drag now.</summary>
    readonly List<TazuIndex> locked = [];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        RollbackGraph.EdgeAdded += Darken;
        RollbackGraph.EdgeRemoved += LightUp;
        AtEnd(() =>
        {
            RollbackGraph.EdgeAdded -= Darken;
            RollbackGraph.EdgeRemoved -= LightUp;
            foreach (var occupant in ContainedUnits.Keys) LightUp(UnitIndex.InsId, occupant.InsId);
        });
    }

    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    /// <summary>Called for every unit in the world that comes to a holder: the occupant sits down, or is given something.</summary>
    void Darken(int holder, int unit)
    {
        if (!RollbackGraph.Leads(UnitIndex.InsId, holder)) return;
        foreach (var member in UnitsIn(unit))
        {
            if (!ContainedUnits.ContainsKey(member.UnitIndex)) Lock(member.UnitIndex);
            foreach (var renderer in member.UnitView.TrsTazu.GetAllBelow<Renderer>(inactiveToo: true))
                if (allrenders.Add(renderer)) renderer.Overrides.Set(COLOR_PROP_NAME, ColorState.value);
        }
    }

    /// <summary>Called for every unit in the world that leaves a holder: the occupant gets up, or something is knocked off it.</summary>
    void LightUp(int holder, int unit)
    {
        if (!RollbackGraph.Leads(UnitIndex.InsId, holder)) return;
        foreach (var member in UnitsIn(unit))
        {
            if (locked.Remove(member.UnitIndex)) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(member.UnitIndex, true));

            // Takes only the tint away: a person's skin colour is among the same settings
            foreach (var renderer in member.UnitView.TrsTazu.GetAllBelow<Renderer>(inactiveToo: true))
                if (allrenders.Remove(renderer)) renderer.Overrides.Remove(COLOR_PROP_NAME);
        }
    }

    void Lock(TazuIndex possession)
    {
        locked.Add(possession);
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(possession, false));
    }

    static IEnumerable<ITazuUnit> UnitsIn(int unit) =>
        TazuInteractUtils.WithContents(unit).Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>();
}

public class CinemaCustomerRoleHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
