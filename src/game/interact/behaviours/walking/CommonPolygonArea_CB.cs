using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An unseen area that something else must not leave. It introduces itself when its scene is ready.</summary>
[TakesNoTouch]
[Needs<PolygonShape>("area")]
public sealed class CommonPolygonArea_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public PolygonShape area { get; private set; } = null!;

    public override void InitBehaviour()
    {
        area = Find("area").Get<PolygonShape>()!;
        OnSceneReady(() => Send(Events.REGISTER_CONTRAINT_AREA, this));
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;
}
