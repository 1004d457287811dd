namespace QuorrinWorld.Interact;

/// <summary>Base of the draggers whose unit also has a figure.</summary>
[NeedsBefore(typeof(AbsFigureCake))]
public abstract class TazuDraggerFigureCake(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public AbsFigureCake figurecake => field ??= Sibling<AbsFigureCake>()!;
}

/// <summary>A topper: each baked cake over which it is held gets its figure. The topper stays in the hand.</summary>
[Needs(VALIDATE_NODE)]
public sealed class TazuDraggerFigure(ITazuUnit inner, int behaviourId) : TazuDraggerFigureCake(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsFigureCake.AllFigureCake, LacksFigure) is not { } target) return;
        if (target is not FigureTrigger_CB) Puff(ProbePoint);
        Send(Events.TRY_TO_CHANGE_CAKE, new(target.UnitIndex, figurecake.FigureState));
    }

    bool LacksFigure(AbsFigureCake other) =>
        other.FigureState != figurecake.FigureState && other.Cake is null or { liquidState: ECakeState.Cooked };
}
