namespace QuorrinWorld.Interact;

/// <summary>Ordinary food. Eating resets the food, so a fresh one appears at its default place.</summary>
public sealed class TazuEatableNormal(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId)
{
    protected override void UnitBeenEatenHandle(TazuIndex food, TazuRoleView.IBody eater)
    {
        if (food != UnitIndex) return;
        ResetGrilledState();
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
        SendHome();
    }
}

/// <summary>A box of popcorn, which stays in the hand when it is empty.</summary>
public sealed class TazuEatablePopcornCase(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId)
{
    protected override void UnitBeenEatenHandle(TazuIndex food, TazuRoleView.IBody eater)
    {
        if (food != UnitIndex) return;
        ResetGrilledState();
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
        ComeOutWhole(eater);
    }
}

/// <summary>A lollipop: it is never eaten up. Any meal anywhere makes it ungrilled again.</summary>
public sealed class TazuEatableWithNothing(ITazuUnit inner, int behaviourId) : TazuEatableDecoratorBase(inner, behaviourId)
{
    protected override void UnitBeenEatenHandle(TazuIndex food, TazuRoleView.IBody eater)
    {
        base.UnitBeenEatenHandle(food, eater);
        if (food == UnitIndex) ComeOutWhole(eater);
    }
}
