using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the tools that act on what their node "ray" is held over.</summary>
[Needs(Ray)]
public abstract class HoverTool(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected const string Ray = "ray";

    protected Node ray => field ??= Find(Ray);

    protected override void DraggingHandle(TazuGesture gesture)
    {
        base.DraggingHandle(gesture);
        if (HoverProbe.IsDue) ExtarDraggingHandle();
    }

    /// <summary>Looks for a target and acts on it.</summary>
    protected abstract void ExtarDraggingHandle();

    /// <summary>The first wanted candidate under the tool.</summary>
    protected T? Under<T>(IReadOnlyList<T> candidates, Func<T, bool> isWanted) where T : class, ITazuUnit =>
        HoverProbe.UnitAt(ray.Position, candidates, isWanted);
}

/// <summary>Base of the cans and bags: during a drag "img" tips over, and then "drop" pours.</summary>
[Needs(Ray, "img", "drop"), Needs<Particles>("drop")]
public abstract class PouringTool(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    const float Tilt = 45, SecondsToTip = 0.5f;

    Tween? imgrotate;

    Particles particle => field ??= Find("drop").Get<Particles>()!;

    protected override void BeginDragHandle(TazuGesture gesture)
    {
        base.BeginDragHandle(gesture);
        TipTo(Tilt, then: particle.Play);
    }

    protected override void DragEndHandle(TazuGesture gesture) => TipTo(0, then: particle.Stop);

    void TipTo(float angle, Action then)
    {
        imgrotate?.Kill();
        imgrotate = Find("img").TurnLocalTo(angle, SecondsToTip).OnComplete(then);
    }
}
