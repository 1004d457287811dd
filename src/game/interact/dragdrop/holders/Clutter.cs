using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What is there already where a thing is about to come to rest, and where there is still room for the thing.</summary>
sealed class Clutter
{
    /// <summary>A friend looks over whatever is lower than this, but not over an umbrella.</summary>
    const float Chest = 1.3f;

    readonly Vector2 start;
    readonly Box bounds;
    readonly List<Vector2> things = [], faces = [];
    readonly List<Box> fullPlates = [];

    /// <param name="surface">On what the thing is going to lie.</param>
    /// <param name="landing">Where it would land if nothing else were there.</param>
    /// <param name="isGround">Whether friends stand about there at any height. On a board, all are in one line.</param>
    public Clutter(TazuHolderDecorator surface, TazuPlacerDecoratorBase thing, Vector2 landing, bool isGround)
    {
        (start, bounds) = (thing.GetDragEndValidatePos().AsVector2(), TazuHolderDecorator.BoundsOf(thing));
        var others = surface.HeldUnits.Where(other => other.UnitIndex != thing.UnitIndex).ToList();
        var slides = isGround && MathF.Abs(landing.X - start.X) > 0.1f;    // from a gap in the floor all slide to one spot
        MayCover = !thing.LiesApart && !slides;
        if (!MayCover) things.AddRange(others.Select(other => other.TrsDropRoot.Position.AsVector2()));
        if (!isGround) fullPlates.AddRange(others.Select(FullPlate).OfType<Box>());
        if (!isGround || bounds.Size.Y <= Chest) return;
        var friends = TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == surface.UnitInScene && !thing.Carries(role));
        faces.AddRange(friends.Select(friend => friend.RestingFace).OfType<Vector2>());
    }

    /// <summary>Whether the thing may lie on others: a child may want a heap.</summary>
    public bool MayCover { get; }

    static Box? FullPlate(ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuHolderDecorator>() is { HasRoom: false, TriggerInfo.TriggerCollider: { } plate }
            ? plate.Bounds : null;

    /// <summary>Whether the thing lies on nothing that it must not cover, and before nobody's face.</summary>
    public bool HasRoomAt(Vector2 foot)
    {
        var covered = new Box(bounds.Min + foot - start, bounds.Max + foot - start);
        return GapAt(foot) >= bounds.Size.X / 2 && !fullPlates.Exists(IsBehind)
            && !faces.Exists(eyes => Sights.HidesFace(covered, eyes));

        bool IsBehind(Box plate) => MathF.Abs(plate.Center.X - foot.X) < (plate.Size.X + bounds.Size.X) / 2;
    }

    /// <summary>How far away the nearest thing is on which this one must not lie.</summary>
    public float GapAt(Vector2 foot) => things.Select(other => Vector2.Distance(other, foot)).DefaultIfEmpty(float.MaxValue).Min();
}
