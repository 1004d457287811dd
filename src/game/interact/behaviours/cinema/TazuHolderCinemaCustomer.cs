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

    /// <summary>What the occupant brought along, and can't be dragged now.</summary>
    readonly List<TazuIndex> locked = [];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(LightUp);
    }

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId) =>
        base.CanPlacerPutOnThisHolder(placer, out validHoldId) && IfPlacerIsRole(placer);

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (base.Place(placer, holdTypeId, worldpos, ifImmediately) is not { } holdRoot) return null;
        foreach (var possession in UnitsIn(placer.UnitIndex).Skip(1))
        {
            locked.Add(possession.UnitIndex);
            Send(Events.UPDATE_DRAGGER_VALID_STATE, new(possession.UnitIndex, false));
        }
        foreach (var renderer in placer.UnitView.TrsTazu.GetAllBelow<Renderer>(inactiveToo: true))
            if (allrenders.Add(renderer)) renderer.Overrides.Set(COLOR_PROP_NAME, ColorState.value);
        return holdRoot;
    }

    /// <summary>A possession can leave by itself, when a new thing is put into the same hand.</summary>
    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        base.RemovePlacerFromHolderHandle(pickUp);
        if (pickUp.value == UnitIndex) LightUp();
        else if (locked.Contains(pickUp.key)) Free(pickUp.key);
    }

    public override void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        base.RemovePlacer(placer);
        if (ContainedUnits.Count == 0) LightUp();
    }

    void Free(TazuIndex possession)
    {
        foreach (var unit in UnitsIn(possession))
        {
            Unlock(unit.UnitIndex);
            ResetRenderers(unit.UnitView.TrsTazu.GetAllBelow<Renderer>(inactiveToo: true));
        }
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
    }

    static IEnumerable<ITazuUnit> UnitsIn(TazuIndex unit) =>
        TazuInteractUtils.WithContents(unit.InsId).Select(TazuInteractManager.Instance.UnitOf).OfType<ITazuUnit>();
}

public class CinemaCustomerRoleHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
