using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the creatures that walk by themselves. Each gets an agent from its surface, which starts where it stands.</summary>
[Needs("bind")]
[SendsTo("surface", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public class CommonNavAgent_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Whether the agent has been put where the creature stands.</summary>
    protected bool ifInit;

    /// <summary>The point of the drawing that stands where the agent is.</summary>
    protected Node BindNode { get; private set; } = null!;

    /// <summary>Null when there is no such surface.</summary>
    public WalkingAgent? NavAgent { get; private set; }

    public CommonNavSurface_CB? NavSurface { get; private set; }

    public override void InitBehaviour()
    {
        BindNode = Find("bind");
        OnMine(Events.NAV_AGENT_INIT_FINISHED, (agent, surface) => (NavAgent, NavSurface) = (agent, surface));
        OnSceneReady(PutAgentHere);
        AtEnd(() => NavSurface?.TakeBackAgent(UnitIndex));
        Send(Events.REGISTER_AGENT_TO_NAV_SURFACE, new(UnitIndex, Row.relatedIntVal));
    }

    void PutAgentHere()
    {
        if (NavAgent == null) return;
        NavAgent.Node.Position = new Vector3(View.Position.AsVector2() + SortNodeOffset, NavAgent.Node.Position.Z);
        ifInit = true;
    }
}
