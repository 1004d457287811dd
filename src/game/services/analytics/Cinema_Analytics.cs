using QuorrinWorld.Interact;

namespace QuorrinWorld.Services;

/// <summary>
/// Counts who is put on the stage, the seats and the signboard, the ice cream and popcorn made, and touches among the
/// clothes: <c>cinemacounts area=clothes</c>.
/// </summary>
public class Cinema_Analytics : TouchAreaAnalytics
{
    const int SignboardUnit = 13043, IcecreamMachineUnit = 13004, PopcornMachineUnit = 13006;

    static readonly int[] PlatformUnits = [13048, 13051, 13054];
    static readonly int[] CustomerSeatUnits = [13070, 13071, 13072, 13073, 13074];

    /// <summary>The last placement, and its tick.</summary>
    (TazuIndex Placed, TazuIndex Holder, long Tick) counted;

    public override void AddEvent()
    {
        Listeners.On(Events.COMMON_PLACER_SET_AT_HOLDER, CountPlacement);
        Listeners.On(Events.ANALYTIC_CINEMA_CONE_ADD_CREAM, CinemaGenIcecreamHandle);
        base.AddEvent();
    }

    /// <summary>Each placement is announced twice at once, and counts once.</summary>
    void CountPlacement(TazuIndex placed, TazuIndex holder)
    {
        var placement = (placed, holder, World.Clock.Tick);
        if (placement == counted) return;
        counted = placement;
        RoleSetOnPlaformHandle(placed, holder);
        RolseSeatedHandle(placed, holder);
    }

    protected virtual void RoleSetOnPlaformHandle(TazuIndex placed, TazuIndex holder)
    {
        if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(placed, out var unit)) return;
        var placer = unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        if (placer?.PlacerType is not (EPlacerType.RolePlacer or EPlacerType.CreatedRolePlacer)) return;

        if (PlatformUnits.Contains(holder.Uid)) Analytics.Cinema_RoleOnPlatformTimes();
        else if (holder.Uid == SignboardUnit) Analytics.Cinema_RoleSetAtSignatureFloorTimes();
    }

    /// <summary>Whatever lands on a seat counts, a character or not.</summary>
    protected virtual void RolseSeatedHandle(TazuIndex _, TazuIndex holder)
    {
        if (CustomerSeatUnits.Contains(holder.Uid)) Analytics.Cinema_RoleSeatedTimes();
    }

    protected virtual void CinemaGenIcecreamHandle(TazuIndex machine, TazuIndex _)
    {
        if (machine.Uid == IcecreamMachineUnit) Analytics.Cinema_CreateIceCreamTimes();
        else if (machine.Uid == PopcornMachineUnit) Analytics.Cinema_CreatePopcornTimes();
    }

    protected override void OnTouchStartHandle(TazuGesture gesture)
    {
        if (AreaUnder(gesture) != null) Analytics.Cinema_ClickClothesAreaTimes();
    }
}
