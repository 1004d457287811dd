namespace QuorrinWorld.Interact;

/// <summary>Base of the draggers whose unit also has a figure.</summary>
[NeedsBefore(typeof(AbsFigureCake))]
public abstract class TazuDraggerFigureCake(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public AbsFigureCake figurecake => field ??= Sibling<AbsFigureCake>()!;
}

/// <summary>
/// A topper: each baked cake over which it is held gets its figure. The topper stays in the hand, and once a cake has its figure it goes
/// back to its shelf when it is let go: nobody wants a second swan before the cake.
/// </summary>
[Needs(VALIDATE_NODE)]
public sealed class TazuDraggerFigure(ITazuUnit inner, int behaviourId) : TazuDraggerFigureCake(inner, behaviourId)
{
    bool isOnCake;

    protected override void TouchStartExtraHandle(TazuGesture gesture) => isOnCake = false;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsFigureCake.AllFigureCake, LacksFigure) is { } target)
        {
            if (target is not FigureTrigger_CB) Puff(ProbePoint);
            Send(Events.TRY_TO_CHANGE_CAKE, new(target.UnitIndex, figurecake.FigureState));
        }
        isOnCake |= Under(AbsFigureCake.AllFigureCake, HasFigure) != null;
    }

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (isOnCake && gesture.IsLifted) SendHome();
        else base.TouchEndHandle(gesture);
    }

    bool LacksFigure(AbsFigureCake other) =>
        other.FigureState != figurecake.FigureState && other.Cake is null or { liquidState: ECakeState.Cooked };

    bool HasFigure(AbsFigureCake other) =>
        other.FigureState == figurecake.FigureState && other.Cake is { liquidState: ECakeState.Cooked };
}
