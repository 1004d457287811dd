using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Finds what a carried thing is held over: a mouth for a cup, a glass for a bottle. A dragger asks it in
/// <c>ExtarDraggingHandle</c>, in every fifth tick of a drag.
/// </summary>
public static class HoverProbe
{
    public const int Validate_Rate = 5;

    internal static bool IsDue => World.Current.Clock.Tick % Validate_Rate == 0;

    /// <summary>Goes through the touch shapes at a world point, and returns the first candidate that one of them matches.</summary>
    public static T? Find<T>(Vector3 point, IReadOnlyList<T> candidates, Func<T, TouchShape, bool> matches) where T : class
    {
        var hits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];
        var count = World.Current.TouchShapes.At(point.AsVector2(), hits);
        foreach (var hit in hits.AsSpan(0, count))
            foreach (var candidate in candidates)
                if (matches(candidate, hit.Shape!) && !IsBehindShutDoor(hit.Shape!, hits)) return candidate;
        return null;
    }

    /// <summary>An oven's glass shows what is in the oven, and keeps tools out.</summary>
    static bool IsBehindShutDoor(TouchShape shape, RayHit[] hits)
    {
        var manager = TazuInteractManager.Instance;
        var order = manager.UnitOf(shape)?.RenderOrder.OrderMax ?? int.MaxValue;
        return hits.Any(hit => manager.UnitOf(hit.Shape) is { } other && other.RenderOrder.OrderMin > order
            && other.GetTargetBehaviourDecorator<DoorStateTrigger_CB>() is { SwitchState: ESwitchState.Off });
    }

    /// <summary>The first wanted candidate that has one of its own touch shapes at a world point.</summary>
    public static T? UnitAt<T>(Vector3 point, IReadOnlyList<T> candidates, Func<T, bool> isWanted) where T : class, ITazuUnit =>
        Find(point, candidates, (unit, shape) => unit.AllColliders.Contains(shape) && isWanted(unit));

    /// <summary>The head of the first character of a scene whose mouth is at a world point.</summary>
    public static TazuRoleView.AbsRoleHead? MouthAt(Vector3 point, ITazuScene? scene)
    {
        if (scene == null) return null;
        return Find(point, TazuHolderRoleNew.AllRoles, HasMouthThere)?.RoleUnitView?.MainBody?.Head;

        bool HasMouthThere(TazuHolderRoleNew role, TouchShape shape) =>
            role.UnitInScene == scene && role.RoleUnitView?.MainBody?.IsHoveringOnMouth(shape) == true;
    }
}
