namespace QuorrinWorld.Interact;

/// <summary>A cup that comes with the furniture: held full to a character's mouth, it is drunk empty and stays in the hand.</summary>
[Needs(VALIDATE_NODE)]
[NeedsBefore(typeof(AbsLiquidContainer))]
public class TazuDraggerPeopleDrinkContainer_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    protected AbsLiquidContainer liquidContainer => field ??= Sibling<AbsLiquidContainer>()!;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (liquidContainer.liquidState == ELiquidState.Full) liquidContainer.DrinkAt(ProbePoint);
    }
}
