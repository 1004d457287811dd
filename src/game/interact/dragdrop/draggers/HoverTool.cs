using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the tools that act on what their node "ray" is held over.</summary>
[Needs(Ray)]
public abstract class HoverTool(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected const string Ray = "ray";

    protected Node ray => field ??= Find(Ray);

    protected override Vector3 ProbePoint => ray.Position;
}

/// <summary>Base of the cans and bags: during a drag "img" tips over, and then "drop" pours.</summary>
[Needs(Ray, "img", "drop"), Needs<Particles>("drop")]
public abstract class PouringTool(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    const float Tilt = 45, SecondsToTip = 0.5f;

    Tween? imgrotate;

    Particles particle => field ??= Find("drop").Get<Particles>()!;

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => TipTo(Tilt, then: particle.Play);

    protected override void ExtraEndDragHandle(TazuGesture gesture) => TipTo(0, then: particle.Stop);

    void TipTo(float angle, Action then)
    {
        imgrotate?.Kill();
        imgrotate = Find("img").TurnLocalTo(angle, SecondsToTip).OnComplete(then);
    }
}
