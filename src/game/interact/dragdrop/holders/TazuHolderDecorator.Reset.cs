using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public abstract partial class TazuHolderDecorator
{
    const float TWEEN_MOVE_DURATION = 0.5f;

    /// <summary>From here what comes home sinks to its place.</summary>
    static readonly Vector3 Common_Rollback_Offset = new(0, 1, 0);

    /// <summary>The size of the smoke in which something comes home.</summary>
    public static readonly Vector3 PuffScale = new(0.5f);

    /// <summary>Everything that is on its way home is there before this returns.</summary>
    public static void ForceCompleteRBTasks()
    {
        foreach (var way in Places.Instance.WaysHome.ToArray()) way.Kill(complete: true);
        Places.Instance.WaysHome.Clear();
    }

    /// <summary>Forgets who holds whom and what belongs where.</summary>
    public static void ResetAll()
    {
        DefRollbackData = new UnitRollbackData { insId = UnitRollbackData.RootId };
        RollbackGraph.Clear();
    }

    /// <summary>A unit that belongs into a holder is to go back there.</summary>
    void HolderRollbackPlacerHandle(DKValue<int, int, bool?> wayHome)
    {
        if (wayHome.key != UnitIndex.InsId || DefaultRollbackDict?[wayHome.value1] is not { } place) return;
        if (TazuInteractManager.Instance.UnitOf(place.insId) is not { } unit) return;
        if (unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } placer)
            TakeBack(placer, place, withPuff: wayHome.value2 ?? unit.UnitInScene == UnitInScene);
    }

    void TakeBack(TazuPlacerDecoratorBase placer, UnitRollbackData place, bool withPuff)
    {
        OnBeforeRollbackHandle(placer.Outermost);
        Send(Events.HOLDER_ROLLBACK_START, placer.UnitIndex);
        var view = placer.UnitView.TrsTazu;
        if (UsedHoldRootDict.TryGetValue(place.holdId, out var area))
            view.Position = new Vector3(area.PointToWorld(place.localPos.AsVector2()), view.Position.Z);
        if (area == null || !RollbackPlacerPlaceCheck(placer, out _))
        {
            Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, placer.UnitIndex);
            return;
        }

        placer.Outermost.UnitInScene = UnitInScene;
        ifLoadDirtyState = true;
        SetPlacerOnHolder(placer, place.holdId, view.Position, ifOrder: false, ifImmediately: true);
        ifLoadDirtyState = false;

        var home = view.LocalPosition;
        view.LocalPosition = home + Common_Rollback_Offset;
        if (withPuff) TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, view.Position, PuffScale);
        Settle(placer, home, ifImmediately: false, _ => view.MoveLocal(home, TWEEN_MOVE_DURATION).SetEase(Ease.OutCubic));
        ReorderScene();
        Places.Instance.WaysHome.RemoveAll(way => way.IsOver);
        Places.Instance.WaysHome.Add(TazuInteractManager.Instance.UnitTweeners[placer.UnitIndex]);
    }

    /// <summary>Whether a unit that belongs here may come back now.</summary>
    protected virtual bool RollbackPlacerPlaceCheck(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = UsedHoldRootDict.Keys.FirstOrDefault();
        return true;
    }

    /// <summary>A unit that belongs here is about to come back.</summary>
    protected virtual void OnBeforeRollbackHandle(ITazuUnit unit) { }
}
