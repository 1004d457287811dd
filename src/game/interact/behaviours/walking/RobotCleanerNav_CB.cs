using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The floor on which the robot cleaner drives. The robot follows the agent of this floor, and says where that is to go.</summary>
[TakesNoTouch]
[Needs("agent"), Needs<WalkingSurface>]
public sealed class RobotCleanerNav_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const float AGENT_SPEED = 1.5f, AGENT_RADIUS = 0.5f;

    /// <summary>Where the robot is parked.</summary>
    public static readonly Vector3 StartPos = new(-6.4f, -7.87f, 0);

    Node trsAgent = null!;
    WalkingSurface surface = null!;

    /// <summary>Null until the scene is ready.</summary>
    public WalkingAgent? agent { get; private set; }

    public override void InitBehaviour()
    {
        (trsAgent, surface) = (Find("agent"), Find<WalkingSurface>());
        OnSceneReady(Introduce);
        On(Events.CLEANER_TRY_MOVE_TO_TARGET, target => agent?.Destination = target.AsVector2());
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    void Introduce()
    {
        if (agent != null) return;
        surface.Bake();
        agent = trsAgent.Add(new WalkingAgent { Surface = surface, Speed = AGENT_SPEED, Radius = AGENT_RADIUS });
        Send(Events.REGISTER_ROBOT_CLEANER_NAVIGATOR, this);
    }
}
