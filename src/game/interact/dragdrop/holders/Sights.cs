using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What a child would lose from sight if a unit came to rest at a place: a face, the unit itself, or something to tap.</summary>
sealed class Sights
{
    /// <summary>So much of a face may be hidden on a small board, and nobody has to make room for it: the eyes are still seen.</summary>
    const float Cheek = 0.2f;

    readonly TazuHolderDecorator surface;
    readonly TazuPlacerDecoratorBase unit;
    readonly Vector2 start, landing;
    readonly Look look;
    readonly List<(TazuPlacerDecoratorBase Friend, Look Look)> friends = [];

    /// <param name="surface">On what the unit is going to rest. It decides who is drawn before whom.</param>
    /// <param name="landing">Where the unit's foot comes to rest if it does no harm there.</param>
    public Sights(TazuHolderDecorator surface, TazuPlacerDecoratorBase unit, Vector2 landing)
    {
        (this.surface, this.unit, this.landing) = (surface, unit, landing);
        (start, look) = (unit.GetDragEndValidatePos().AsVector2(), Look.Of(unit));
        foreach (var role in TazuHolderRoleNew.AllRoles)
        {
            if (role.UnitInScene != surface.UnitInScene || role.Face == null || unit.Carries(role)) continue;
            if (role.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } friend) continue;
            friends.Add((friend, Look.Of(friend).Moved((friend.RestingPlace - friend.UnitView.TrsTazu.Position).AsVector2())));
        }
    }

    /// <param name="Body">All of a unit.</param>
    /// <param name="Face">A friend's face from cheek to cheek, so that no hair hides an eye; the whole of a thing.</param>
    readonly record struct Look(Box Body, Box Face)
    {
        public static Look Of(TazuPlacerDecoratorBase unit)
        {
            var body = TazuHolderDecorator.BoundsOf(unit);
            var face = unit.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.Face;
            return new(body, face is { } eyes ? Box.Around(eyes - new Vector2(0, 0.1f), FriendSize.Face) : body);
        }

        public Look Moved(Vector2 way) => new(new(Body.Min + way, Body.Max + way), new(Face.Min + way, Face.Max + way));

        /// <summary>The width of the other's face that this body covers, measured from the nearer side.</summary>
        public float Hides(Look other) =>
            Body.Overlaps(other.Face) ? MathF.Min(Body.Max.X - other.Face.Min.X, other.Face.Max.X - Body.Min.X) : 0;
    }

    /// <summary>Sent for each place that is tried: the unit, the surface, the place, and all that would be hidden.</summary>
    public static event Action<ITazuUnit, ITazuUnit, Vector2, IEnumerable<ITazuUnit>>? Tried;

    /// <summary>
    /// The first place where all are seen and nothing is covered that must stay free. In a crowd, it is the one where the least is hidden,
    /// and of those the one where the fewest things are covered. Only for that, a friend whom a child has put there doesn't go far.
    /// </summary>
    public Vector2 BestOf(IEnumerable<Vector2> places)
    {
        const float Near = 2.5f;
        var (best, least) = (landing, (float.MaxValue, 0));
        foreach (var place in places.Where(place => IsInPicture(place) || !IsInPicture(landing)))
        {
            var isNear = ComesByItself || Vector2.Distance(place, landing) < Near;
            var harm = (LossAt(place), isNear ? CoveredThings(place).Count() : int.MaxValue);
            Tried?.Invoke(unit, surface, place, HiddenAt(place));
            if (harm == (0, 0)) return place;
            if (harm.CompareTo(least) < 0) (best, least) = (place, harm);
        }
        return best;
    }

    bool IsInPicture(Vector2 foot)
    {
        var (picture, face) = (TazuInteractManager.Instance.TazuCam.View, LookAt(foot).Face);
        return face.Min.X > picture.Min.X && face.Max.X < picture.Max.X;
    }

    /// <summary>Whether no child has chosen the landing. To the end of a floor, too, everything slides that is let go beyond it.</summary>
    bool ComesByItself => unit.LiesApart || landing.X < look.Body.Min.X || landing.X > look.Body.Max.X;

    /// <summary>Whether on the landing every face is seen, and the unit too.</summary>
    public bool IsClear => LossAt(landing) == 0;

    /// <summary>Whether on the landing at least all eyes are seen, and the unit too.</summary>
    public bool ShowsEyes => LossAt(landing) <= Cheek;

    /// <summary>The friends whose eyes the unit hides on its landing, or who hide its own.</summary>
    public IEnumerable<TazuPlacerDecoratorBase> InTheWay =>
        friends.Where(other => LossBetween(other, landing) > Cheek).Select(other => other.Friend);

    /// <summary>How much is hidden of the one who is hidden most.</summary>
    float LossAt(Vector2 foot)
    {
        var room = unit.KeepsClearOf is { } newcomer ? LookAt(newcomer).Hides(LookAt(foot)) : 0;
        return friends.Select(other => LossBetween(other, foot)).Append(room).Append(HiddenParts(foot)).Max();
    }

    Look LookAt(Vector2 foot) => look.Moved(foot - start);

    float HeightAt(Vector2 foot) => MathF.Round(unit.TrsSortRoot.Position.Y + foot.Y - start.Y, 3);

    float LossBetween((TazuPlacerDecoratorBase Friend, Look Look) other, Vector2 foot)
    {
        if (!surface.StandsBefore(other.Friend, HeightAt(foot))) return LookAt(foot).Hides(other.Look);
        return unit.IsCharacter ? other.Look.Hides(LookAt(foot)) : 0;
    }

    /// <summary>At how many of five spots a finger would find something else instead of the unit. 0 when half of it can be seen.</summary>
    int HiddenParts(Vector2 foot)
    {
        const int Parts = 5;
        var (face, height) = (LookAt(foot).Face, HeightAt(foot));
        if (IsUnderButton(face)) return Parts;
        var isFallingThing = unit is { FallsByItself: true, IsCharacter: false };
        var up = isFallingThing ? face.Size.Y / 4 : 0;    // an empty plate before it hides no loaf
        var hidden = Enumerable.Range(0, Parts)
            .Select(part => face.Center + new Vector2(face.Size.X * ((part + 0.5f) / Parts - 0.5f), up))
            .Count(spot => TazuInteractManager.Instance.UnitsAt(spot)
                .Exists(other => MayHide(other) && !unit.Carries(other) && surface.StandsBefore(other, height)));
        return hidden > Parts / 2 ? hidden : 0;

        // Things may lie behind things where a child has put them. Characters are compared by their landing places elsewhere
        bool MayHide(ITazuUnit other) => TazuHolderRoleNew.IsCharacter(other.UnitIndex.InsId)
            ? !unit.IsCharacter
            : unit.IsCharacter || isFallingThing || foot != landing;
    }

    /// <summary>Whether a button covers more than a corner of a thing, or of a face, when the room is at its end.</summary>
    static bool IsUnderButton(Box face)
    {
        const float Corner = 0.3f;
        return TazuInteractManager.Instance.CoveredAtEnds.Any(button => PartOf(face, button) > Corner);
    }

    /// <summary>Before the feet of the friends who would hide the unit on its landing.</summary>
    public Vector2 BeforeFeet()
    {
        const float Ahead = 0.03f;
        var (body, height) = (LookAt(landing).Body, HeightAt(landing));
        var feet = friends.Where(other => other.Look.Body.Overlaps(body) && surface.StandsBefore(other.Friend, height))
            .Select(other => surface.HeldWith(other.Friend)).OfType<ITazuUnit>().Select(TazuHolderDecorator.SortHeightOf);
        return landing with { Y = feet.Select(y => y - Ahead).Append(landing.Y).Min() };
    }

    IEnumerable<ITazuUnit> HiddenAt(Vector2 foot)
    {
        var faces = friends.Where(other => LossBetween(other, foot) > 0).Select(other => other.Friend);
        return faces.Concat(HiddenParts(foot) > 0 ? [unit] : []).Concat(CoveredThings(foot));
    }

    /// <summary>The things that must stay free and of which the unit covers more than half.</summary>
    IEnumerable<ITazuUnit> CoveredThings(Vector2 foot)
    {
        var (body, height) = (LookAt(foot).Body, HeightAt(foot));
        return FreeThings.Where(thing => thing.Shapes.Exists(shape => PartOf(shape, body) > 0.5f)).Select(thing => thing.Unit)
            .Where(thing => !surface.StandsBefore(thing, height));
    }

    List<(ITazuUnit Unit, List<Box> Shapes)> FreeThings => field ??=
    [
        .. surface.UnitInScene!.SceneUnitDict.Values.Where(other => MustStayFree(other) && !unit.Carries(other))
            .Select(other => (other, other.AllColliders.Where(shape => shape.IsLive).Select(shape => shape.Bounds).ToList())),
    ];

    /// <summary>
    /// Whether the unit may not cover another one: a thing on a full holder; anything, if the unit comes by itself; buttons and bins, if
    /// the unit is a character.
    /// </summary>
    bool MustStayFree(ITazuUnit other)
    {
        if (TazuHolderRoleNew.IsCharacter(other.UnitIndex.InsId)) return false;
        return other.GetTargetBehaviourDecorator<TazuDraggerDecorator>() == null
            ? (ComesByItself || unit.IsCharacter) && TazuInteractManager.Instance.AnswersTouches(other)
            : ComesByItself || other.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.PlacerHolder is { HasRoom: false };
    }

    /// <summary>How much of a box lies behind another, from 0 to 1.</summary>
    static float PartOf(Box box, Box other)
    {
        var common = Vector2.Max(Vector2.Zero, Vector2.Min(box.Max, other.Max) - Vector2.Max(box.Min, other.Min));
        return common.X * common.Y / Math.Max(box.Size.X * box.Size.Y, 0.01f);
    }
}
