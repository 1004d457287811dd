using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Taking back a default content that was reset.</remarks>
public abstract partial class TazuHolderDecorator
{
    protected const float TWEEN_MOVE_DURATION = 0.5f;

    /// <summary>A unit that comes back appears this far from its place, and sinks from there.</summary>
    protected static readonly Vector3 Common_Rollback_Offset = new(0, 1, 0);

    /// <summary>The reset tasks of all holders, oldest first.</summary>
    public static List<RollbackUnitHandler> RbHandlers => HolderRegistry.Instance.ResetTasks;

    /// <summary>The routine that removes finished tasks; null before <see cref="InitHandle"/>.</summary>
    public static Routine? RollbackRoutine => HolderRegistry.Instance.ResetSweep;

    /// <summary>Starts the routine that removes finished reset tasks, once in a run.</summary>
    public static void InitHandle() => HolderRegistry.Instance.ResetSweep ??= World.Current.Routines.Start(RemoveFinishedTasks());

    static IEnumerator RemoveFinishedTasks()
    {
        while (true)
        {
            RbHandlers.RemoveAll(task => task.CheckOver());
            yield return null;
        }
    }

    /// <summary>Puts a unit back into a holder at its default place, and queues its flight.</summary>
    /// <param name="ifSmoke">Whether a puff is shown; when null, only for a unit of the holder's own scene.</param>
    public static void AddRollbackTask(TazuHolderDecorator holder, int insid, bool? ifSmoke) =>
        RbHandlers.Add(new RollbackUnitHandler(holder, insid, ifSmoke));

    /// <summary>Completes every flight at once and empties the queue. Call this before a scene is left.</summary>
    public static void ForceCompleteRBTasks()
    {
        foreach (var task in RbHandlers.ToArray()) task.forceComplete();
        RbHandlers.Clear();
    }

    /// <summary>Empties the default-placement tree and the containment graph.</summary>
    public static void ResetAll()
    {
        DefRollbackData = new UnitRollbackData { insId = UnitRollbackData.RootId };
        RollbackGraph.Clear();
    }

    /// <param name="request">The holder's instance number, the unit's, and whether a puff is shown.</param>
    void HolderRollbackPlacerHandle(int holder, int insId, bool? withPuff)
    {
        if (holder == UnitIndex.InsId && DefaultRollbackDict?.DirectContains(insId) == true)
            AddRollbackTask(this, insId, withPuff);
    }

    /// <summary>Puts a default content back in its place. One that the holder refuses falls to a floor.</summary>
    /// <returns>The flight to that place; null when there is none.</returns>
    protected virtual Tween? TakeBack(TazuPlacerDecoratorBase placer, UnitRollbackData place, bool withPuff)
    {
        OnBeforeRollbackHandle(placer.Outermost);
        Send(Events.HOLDER_ROLLBACK_START, placer.UnitIndex);
        var view = placer.UnitView.TrsTazu;
        if (UsedHoldRootDict.TryGetValue(place.holdId, out var holdRoot))
            view.Position = new Vector3(holdRoot.PointToWorld(place.localPos.AsVector2()), view.Position.Z);
        if (holdRoot == null || !RollbackPlacerPlaceCheck(placer, out _))
        {
            Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, placer.UnitIndex);
            return null;
        }

        placer.Outermost.UnitInScene = UnitInScene;
        ifLoadDirtyState = true;
        SetPlacerOnHolder(placer, place.holdId, view.Position, ifOrder: false, ifImmediately: true);
        ifLoadDirtyState = false;

        var home = view.LocalPosition;
        view.LocalPosition = home + Common_Rollback_Offset;
        if (withPuff) SmallPuff(view.Position);
        Settle(placer, home, ifImmediately: false, _ => view.MoveLocal(home, TWEEN_MOVE_DURATION).SetEase(Ease.OutCubic),
            atRest: () => AnnounceArrival(placer.UnitIndex));
        var flight = TazuInteractManager.Instance.UnitTweeners[placer.UnitIndex];
        AnnounceFlight(placer);
        ReorderScene();
        return flight;
    }

    /// <summary>Whether a default content may come back now.</summary>
    protected virtual bool RollbackPlacerPlaceCheck(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = UsedHoldRootDict.Keys.FirstOrDefault();
        return true;
    }

    /// <summary>Hook: a default content is about to come back.</summary>
    protected virtual void OnBeforeRollbackHandle(ITazuUnit unit) { }

    /// <summary>Whether a unit can be reset now.</summary>
    protected static bool CanBeGivenBack(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<TazuRollbackDecoratorBase>()?.CanBeRollbackNow() == true;

    /// <summary>Resets a unit that this holder has swallowed. One that refuses the reset after all falls to the floor.</summary>
    protected void GiveBack(TazuIndex unit)
    {
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, unit);
        if (ContainedUnits.ContainsKey(unit) && TazuInteractManager.Instance.AllUnitDict.TryGetValue(unit, out var left))
            left.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.FallOff();
    }

    /// <summary>One unit's flight back to its default place. Constructing the task starts the flight.</summary>
    public sealed class RollbackUnitHandler
    {
        readonly Tween? flight;

        public RollbackUnitHandler(TazuHolderDecorator holder, int insid, bool? ifSmoke)
        {
            var placer = TazuInteractManager.Instance.UnitOf(insid)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
            if (placer == null || !TryFindRollbackData(insid, DefRollbackData, out var place)) return;
            placerInd = placer.UnitIndex;
            flight = holder.TakeBack(placer, place, withPuff: ifSmoke ?? placer.UnitInScene == holder.UnitInScene);
        }

        public TazuIndex placerInd { get; }

        /// <summary>True when the unit has landed, was picked up on its way, or never set out.</summary>
        public bool CheckOver() => flight is not { IsOver: false };

        public void forceComplete() => flight?.Kill(complete: true);
    }
}
