using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Those that walk by themselves, and the areas that keep others in.
public static partial class Events
{
    /// <summary>A walker asks for an agent: itself, and the unit row of its surface. Heard by <see cref="CommonNavSurface_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> REGISTER_AGENT_TO_NAV_SURFACE =
        new(ZRGameEvent.REGISTER_AGENT_TO_NAV_SURFACE);

    /// <summary>The surface's answer: the walker, its agent, and the surface. Heard by <see cref="CommonNavAgent_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, WalkingAgent, CommonNavSurface_CB>> NAV_AGENT_INIT_FINISHED =
        new(ZRGameEvent.NAV_AGENT_INIT_FINISHED);

    /// <summary>
    /// To the surfaces: a walker, and the world position to which its agent is to walk. Heard by
    /// <see cref="CommonNavSurface_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, Vector2>> COMMON_NAV_AGENT_MOVE_TO_TARGET =
        new(ZRGameEvent.COMMON_NAV_AGENT_MOVE_TO_TARGET);

    /// <summary>
    /// From an area, when its scene is ready. Whoever is to stay within it picks it by its unit row. Heard by
    /// <see cref="TazuHolderSMCameraFloor"/>.
    /// </summary>
    public static readonly GameEvent<CommonPolygonArea_CB> REGISTER_CONTRAINT_AREA = new(ZRGameEvent.REGISTER_CONTRAINT_AREA);

    /// <summary>From the robot cleaner's floor, when its agent is ready. Heard by <see cref="TazuPlacerRobotCleaner"/>.</summary>
    public static readonly GameEvent<RobotCleanerNav_CB> REGISTER_ROBOT_CLEANER_NAVIGATOR =
        new(ZRGameEvent.REGISTER_ROBOT_CLEANER_NAVIGATOR);

    /// <summary>
    /// To the robot cleaner's floor: the world position to which the robot is to drive. Heard by
    /// <see cref="RobotCleanerNav_CB"/>.
    /// </summary>
    public static readonly GameEvent<Vector3> CLEANER_TRY_MOVE_TO_TARGET = new(ZRGameEvent.CLEANER_TRY_MOVE_TO_TARGET);
}
