using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A finger for stories. It finds things by themselves: <c>finger.TakeHold(cup).Carry(shelf).LetGo()</c>.</summary>
public sealed class Finger(World world, int number = 0)
{
    /// <summary>Pixels in a tick: across the screen in two thirds of a second.</summary>
    const float Speed = 48;

    const int PatientTicks = 300;

    /// <summary>Pixels. With <c>QUORRIN_SLIP=30</c> the finger is a child's: it carries in arcs and misses by up to so much.</summary>
    static readonly int Slip = TestRun.Setting("QUORRIN_SLIP") ?? 0;

    /// <summary>World units by which a carried thing may miss its aim on each axis: 0, but for a child's finger.</summary>
    public static readonly float Miss = Slip / 100f;

    ITazuUnit? thing;

    static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>Where it is on the screen.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Comes down on a thing, where that can be taken hold of.</summary>
    public Finger TakeHold(ITazuUnit unit)
    {
        thing = unit;
        return PressOn(unit, unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!);
    }

    /// <summary>Comes down on a thing that stays where it is, wherever it can be touched.</summary>
    public Finger Touch(ITazuUnit unit) => PressOn(unit, [.. unit.UnitView.TrsTazu.GetAllBelow<TouchShape>()]);

    Finger PressOn(ITazuUnit unit, params TouchShape[] shapes) =>
        Press(shapes.SelectMany(shape => PointsOf(shape.Bounds)).Select(point => Game.TazuCam.WorldToScreen(new(point, 0)))
            .First(point => Game.UnitsUnder(point) is [var first, ..] && first.key == unit.UnitIndex));

    /// <summary>The middle first, then all over it.</summary>
    static IEnumerable<Vector2> PointsOf(Box area)
    {
        const int Steps = 9;
        yield return area.Center;
        for (var i = 1; i < Steps * Steps; i++) yield return area.Min + area.Size * new Vector2(i % Steps, i / Steps) / Steps;
    }

    public Finger Press(Vector2 screenPoint)
    {
        world.Fingers.Press(number, Place = screenPoint);
        world.Tick();
        return this;
    }

    public Finger Move(Vector2 screenPoint)
    {
        world.Fingers.Move(number, Place = screenPoint);
        world.Tick();
        return this;
    }

    /// <summary>
    /// Moves until the foot of the thing is over a point of the scene, however that scrolls meanwhile, or until the thing is gone: eaten,
    /// or burnt.
    /// </summary>
    public Finger Carry(Vector2 place)
    {
        // The same way slips alike, whichever tests run before
        var dice = TestRun.NewRandom(salt: (int)(Place.X + 101 * Place.Y + 1009 * place.X + 10007 * place.Y));
        var aim = place + new Vector2(dice.Next(-Slip, Slip + 1), dice.Next(-Slip, Slip + 1)) / 100;
        var bend = Slip == 0 ? 0 : dice.Next(2) - 0.5f;
        var dragger = thing!.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!;
        var (view, isAtRest) = (float.NaN, false);    // of a room that scrolls by, no place stays under the finger
        for (var i = 0; i < PatientTicks && (i == 0 || dragger.IsInHand); i++)
        {
            (isAtRest, view) = (view == Game.TazuCam.Node.Position.X, Game.TazuCam.Node.Position.X);
            var foot = thing.GetDragEndValidatePos();
            var way = (aim - foot.AsVector2()) * Game.DragMoveRatio;
            if (way.Length() < 0.5f && isAtRest) break;
            var aside = way.Length() > 3 * Speed ? bend * new Vector2(-way.Y, way.X) : Vector2.Zero;
            Move(Place + (way.Length() > Speed ? Vector2.Normalize(way + aside) * Speed : way));
        }
        return this;
    }

    public Finger LetGo()
    {
        world.Fingers.Release(number, Place);
        world.Tick();
        return this;
    }
}
