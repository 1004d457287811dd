using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// What a child sees where a friend is about to come to rest, and how much of it the friend would hide at each place: the other faces,
/// whatever can be tapped or carried, and the friend's own face.
/// </summary>
sealed class Sights
{
    /// <summary>A head counts as much as so many things.</summary>
    const float HeadInThings = 20;

    /// <summary>A head with its hair. Two friends whose middles are this far apart both show all of it.</summary>
    public const float HeadWidth = 1.8f;

    const float HeadHeight = 0.8f, FeetToEyes = 1.5f;

    readonly TazuHolderDecorator surface;
    readonly TazuPlacerDecoratorBase friend;
    readonly float height;
    readonly List<Box> headsBehind = [], friendsBefore = [];

    /// <param name="surface">Where the friend is going to stand.</param>
    /// <param name="height">The height of the feet, which decides who stands before whom.</param>
    public Sights(TazuHolderDecorator surface, TazuPlacerDecoratorBase friend, float height)
    {
        (this.surface, this.friend, this.height) = (surface, friend, height);
        if (friend.KeepsClearOf is { } newcomer) headsBehind.Add(HeadAround(EyesOver(newcomer)));
        foreach (var other in TazuHolderRoleNew.AllRoles)
        {
            if (other.UnitInScene != surface.UnitInScene || other.UnitIndex == friend.UnitIndex) continue;
            if (other.RestingFace is not { } eyes) continue;
            if (surface.StandsBefore(other.Outermost, height)) friendsBefore.Add(BodyAround(eyes));
            else headsBehind.Add(HeadAround(eyes));
        }
    }

    /// <summary>How far the friend goes aside rather than hide a whole thing. Whom a child lets go somewhere is to stay near.</summary>
    float WayForThing => friend.FallsByItself ? 20 : 3;

    /// <summary>The touch shapes of each thing that is drawn behind the friend. Most questions are only about faces.</summary>
    List<Box[]> ThingsBehind => field ??=
    [
        .. surface.UnitInScene!.SceneUnitDict.Values
            .Where(unit => IsForFingers(unit) && !friend.Carries(unit) && !surface.StandsBefore(unit, height))
            .Select(unit => unit.AllColliders.Where(shape => shape.IsLive).Select(shape => shape.Bounds).ToArray()),
    ];

    static bool IsForFingers(ITazuUnit unit) => !TazuHolderRoleNew.IsCharacter(unit.UnitIndex.InsId)
        && (TazuInteractManager.Instance.AnswersTouches(unit) || unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() != null);

    /// <summary>Whether something covers a bit of a face, from the eyes to the mouth. Hair doesn't count.</summary>
    public static bool HidesFace(Box front, Vector2 eyes)
    {
        var (eyesToMouth, size) = (new Vector2(0, 0.2f), new Vector2(0.8f, 0.4f));
        return front.Overlaps(Box.Around(eyes - eyesToMouth, size));
    }

    /// <summary>Whether of two friends only one would be seen, if this one stood here: he or another would lose half a head.</summary>
    public bool LosesHead(Vector2 feet) => HiddenHeads(EyesOver(feet)).Any(part => part > 0.5f);

    /// <summary>What a friend hides who stands here, as the way that is worth going to avoid it.</summary>
    public float HarmAt(Vector2 feet)
    {
        var eyes = EyesOver(feet);
        var body = BodyAround(eyes);
        var heads = HiddenHeads(eyes).Sum(Squared) + (IsSeen(eyes) ? 0 : 1);
        var things = ThingsBehind.Sum(shapes => Squared(shapes.Select(shape => PartOf(shape, body)).DefaultIfEmpty().Max()));
        return WayForThing * (HeadInThings * heads + things);

        static float Squared(float part) => part * part;    // so that between two friends the middle is best
    }

    IEnumerable<float> HiddenHeads(Vector2 eyes)
    {
        var (body, head) = (BodyAround(eyes), HeadAround(eyes));
        return headsBehind.Select(other => PartOf(other, body)).Concat(friendsBefore.Select(other => PartOf(head, other)));
    }

    /// <summary>Whether a face is in the picture, and neither under one of the buttons in its corners nor behind a thing.</summary>
    bool IsSeen(Vector2 eyes)
    {
        const float Corner = 2.2f;
        var game = TazuInteractManager.Instance;
        var picture = game.TazuCam.View;
        var middle = picture.Center + game.MoveOffset * Vector2.UnitY;    // when the strip is shut again
        var toEdge = picture.Size / 2 - Vector2.Abs(eyes - middle);
        if (toEdge.X < HeadWidth / 2 || (toEdge.X < Corner && toEdge.Y < Corner)) return false;
        return !game.UnitsAt(eyes).Exists(unit => !TazuHolderRoleNew.IsCharacter(unit.UnitIndex.InsId)
            && !friend.Carries(unit) && surface.StandsBefore(unit, height));
    }

    static Vector2 EyesOver(Vector2 feet) => feet + FeetToEyes * Vector2.UnitY;

    static Box HeadAround(Vector2 eyes) => Box.Around(eyes, new(HeadWidth, HeadHeight));

    static Box BodyAround(Vector2 eyes) => Box.Around(eyes, new(HeadWidth, 2 * FeetToEyes));

    /// <summary>How much of a box lies behind another, from 0 to 1.</summary>
    static float PartOf(Box box, Box other)
    {
        var common = Vector2.Max(Vector2.Zero, Vector2.Min(box.Max, other.Max) - Vector2.Max(box.Min, other.Min));
        return common.X * common.Y / Math.Max(box.Size.X * box.Size.Y, 0.01f);
    }
}
