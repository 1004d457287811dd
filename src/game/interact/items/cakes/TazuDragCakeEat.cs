namespace QuorrinWorld.Interact;

/// <summary>Carries a tin, and does nothing with what is in it.</summary>
[NeedsBefore(typeof(AbsCakeLiquid))]
public class TazuDraggerCakeContainer(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public AbsCakeLiquid liquidContainer => field ??= Sibling<AbsCakeLiquid>()!;
}

/// <summary>A tin whose baked cake is eaten when it is held to a character's mouth. The empty tin stays in the hand.</summary>
[Needs(VALIDATE_NODE)]
public class TazuDragCakeEat(ITazuUnit inner, int behaviourId) : TazuDraggerCakeContainer(inner, behaviourId)
{
    /// <summary>Whether there is something to eat.</summary>
    protected virtual bool BeenDrunkEventValid() => liquidContainer.liquidState == ECakeState.Cooked;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (!BeenDrunkEventValid() || MouthUnder() is not { } head) return;
        SmallPuff(View.Position);
        head.StartEatHandle(default);
        Send(Events.TRY_TO_EMPTY_CAKE_CONTIANER, new(UnitIndex, liquidContainer.liquidState));
    }
}
