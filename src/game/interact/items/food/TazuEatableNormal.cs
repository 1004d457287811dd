namespace QuorrinWorld.Interact;

/// <summary>Food: eaten, it is gone, and there is a new one where it came from.</summary>
public sealed class TazuEatableNormal(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId)
{
    protected override void UnitBeenEatenHandle(DKValue<TazuIndex, TazuRoleView.IBody> meal)
    {
        if (meal.key != UnitIndex) return;
        ResetGrilledState();
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, UnitIndex);
    }
}

/// <summary>A box of popcorn, which stays in the hand when it is empty.</summary>
public sealed class TazuEatablePopcornCase(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId)
{
    protected override void UnitBeenEatenHandle(DKValue<TazuIndex, TazuRoleView.IBody> meal)
    {
        if (meal.key != UnitIndex) return;
        ResetGrilledState();
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
    }
}

/// <summary>Food that somebody else takes care of when it is eaten. Whatever is eaten anywhere, it is fresh again.</summary>
public sealed class TazuEatableWithNothing(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId);
