using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What the scenes need of the window in which characters wait.</summary>
public interface IRolePanel
{
    /// <summary>Brings a waiting character into a scene; null when it isn't there.</summary>
    ITazuUnit? AddRoleToScene(int insId, ITazuScene? scene);

    void ClearAllRoles();

    /// <summary>The buttons that lie over a room while nothing is open, as seen from the middle of the picture.</summary>
    IReadOnlyList<Box> Buttons { get; }

    /// <summary>Whether it is open and a child can use it.</summary>
    bool IsReady { get; }

    /// <summary>The point of its list under a point of the screen; null beside the list.</summary>
    Vector3? PlaceInList(Vector2 screenPosition);

    /// <summary>Takes a character back where it was let go.</summary>
    void AddRoleAtPos(ITazuUnit role, Vector3 place);

    /// <summary>Takes a character back at once, without an animation.</summary>
    void AddRoleAtPosImmediately(ITazuUnit role, Vector3 place);
}
