namespace QuorrinWorld.Interact;

/// <summary>Base of the draggers whose unit also holds a drink.</summary>
[NeedsBefore(typeof(AbsLiquidContainer))]
public abstract class TazuDraggerLiquidContainer(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public AbsLiquidContainer liquidContainer => field ??= Sibling<AbsLiquidContainer>()!;
}

/// <summary>A cup: held full to a character's mouth, it is drunk empty and stays in the hand.</summary>
[Needs(VALIDATE_NODE)]
public class TazuDraggerPeopleDrinkContainer(ITazuUnit inner, int behaviourId) : TazuDraggerLiquidContainer(inner, behaviourId)
{
    /// <summary>Whether there is something to drink.</summary>
    protected virtual bool BeenDrunkEventValid() => liquidContainer.liquidState == ELiquidState.Full;

    protected override void ExtarDraggingHandle(TazuGesture gesture) => DraggingCheckHandle(gesture);

    /// <summary>Lets the character under the cup drink. Returns whether one did.</summary>
    protected virtual bool DraggingCheckHandle(TazuGesture gesture) => BeenDrunkEventValid() && liquidContainer.DrinkAt(ProbePoint);
}
