namespace QuorrinWorld.Interact;

/// <summary>Base of the draggers whose unit also has a figure.</summary>
[NeedsBefore(typeof(AbsFigureCake))]
public abstract class TazuDraggerFigureCake(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public AbsFigureCake figurecake => field ??= Sibling<AbsFigureCake>()!;
}

/// <summary>
/// A topper: each baked cake over which it is held gets its figure. The topper stays in the hand and, let go over such a cake, goes back
/// to its shelf: nobody wants a second swan before the cake.
/// </summary>
[Needs(VALIDATE_NODE)]
public sealed class TazuDraggerFigure(ITazuUnit inner, int behaviourId) : TazuDraggerFigureCake(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsFigureCake.AllFigureCake, LacksFigure) is not { } target) return;
        if (target is not FigureTrigger_CB) Puff(ProbePoint);
        Send(Events.TRY_TO_CHANGE_CAKE, new(target.UnitIndex, figurecake.FigureState));
    }

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        var isLetGo = gesture is { IsLifted: true, HasDragged: true };
        if (isLetGo && Under(AbsFigureCake.AllFigureCake, HasFigure) != null) SendHome();
        else base.TouchEndHandle(gesture);
    }

    bool LacksFigure(AbsFigureCake other) =>
        other.FigureState != figurecake.FigureState && other.Cake is null or { liquidState: ECakeState.Cooked };

    bool HasFigure(AbsFigureCake other) =>
        other.FigureState == figurecake.FigureState && other.Cake is { liquidState: ECakeState.Cooked };
}
