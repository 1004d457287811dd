using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A balloon: only a character or the seller can hold it. Let go anywhere else, it rises to the sky.</summary>
public sealed class TazuPlacer_Balloon(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>Any touch shape of such a holder will do.</summary>
    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder.UnitIndex == hit.key && HoldsBalloons(holder);

    static bool HoldsBalloons(TazuHolderDecorator holder) =>
        holder is BalloonSky or TazuHolderBalloonInHand or TazuHolderRoleNew { TazuRoleCfg.isRealRole: 1 };

    /// <summary>In a scene without a sky the balloon stays where it is.</summary>
    protected override bool CanFindAValidDropperCatcher([NotNullWhen(true)] out TazuHolderDropperCatcherBase? catcher, TazuIndex index)
    {
        catcher = TazuHolderDecorator.AllHolders.OfType<BalloonSky>().FirstOrDefault();
        return catcher != null;
    }

    /// <summary>A balloon that hovers is saved on the floor below. The hand that it came from may be in another scene by then.</summary>
    protected override void UnitPlaceFailedTryToDropHandle()
    {
        base.UnitPlaceFailedTryToDropHandle();
        if (PlacerHolder == null) TazuInteractManager.Instance.LooseUnits.ForgetLastPlace(UnitIndex);
    }

    protected override void OnStartMoveDraggerHandle()
    {
        base.OnStartMoveDraggerHandle();
        Send(Events.TRY_TO_DRAG_BALLOON, new(UnitIndex, true));
        Send(Events.TRY_TO_CHANGE_BALLOON, new(UnitIndex, Eballoon.FREE));
    }
}
