using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Ground on which creatures walk by themselves. Each walker gets an agent, copied from the node <c>agent_tmpl</c>, and follows it.
/// The node <c>navcollider</c> lies outside the surface's node, or the surface would take its outline for a hole.
/// </summary>
[TakesNoTouch]
[Needs<WalkingSurface>, Needs<WalkingAgent>("agent_tmpl"), Needs<PolygonShape>("navcollider")]
public sealed class CommonNavSurface_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node trsAgent = null!;
    WalkingSurface surface = null!;

    /// <summary>The area in which walkers choose their goals.</summary>
    public PolygonShape ColNavagation { get; private set; } = null!;

    /// <summary>The agents by the instance numbers of their walkers.</summary>
    public Dictionary<int, WalkingAgent> AllAgents { get; } = [];

    public override void InitBehaviour()
    {
        (trsAgent, surface) = (Find("agent_tmpl"), Find<WalkingSurface>());
        ColNavagation = Find("navcollider").Get<PolygonShape>()!;
        surface.Bake();
        On(Events.REGISTER_AGENT_TO_NAV_SURFACE, request =>
        {
            if (request.value == UnitIndex.Uid) GiveAgent(request.key);
        });
        On(Events.COMMON_NAV_AGENT_MOVE_TO_TARGET, request =>
        {
            if (AllAgents.TryGetValue(request.key.InsId, out var agent)) agent.Destination = request.value;
        });
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    void GiveAgent(TazuIndex walker)
    {
        var node = trsAgent.Clone(View);
        node.Active = true;
        var agent = AllAgents[walker.InsId] = node.Get<WalkingAgent>()!;
        agent.Surface = surface;
        Send(Events.NAV_AGENT_INIT_FINISHED, new(walker, agent, this));
    }

    /// <summary>Removes the agent of a walker that is disposed.</summary>
    internal void TakeBackAgent(TazuIndex walker)
    {
        if (AllAgents.Remove(walker.InsId, out var agent)) agent.Node.Destroy();
    }
}
