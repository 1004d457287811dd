using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>
/// Children put everything everywhere: into the tub, behind the bed, on a closed chest. Wherever it comes to rest,
/// they must find it again.
/// </summary>
/// <remarks>QUORRIN_DROPS is how often they let something go in each case.</remarks>
public class LostThingsTests : EverySceneTest
{
    /// <summary>So much of a thing must be free for a finger.</summary>
    const float Enough = 0.15f;

    // Where things are let go: a grid over all that the camera shows, in units from the camera's height
    const float KeptClearAtEnds = 0.8f, Top = 4, Bottom = -5, StepAcross = 1.1f, StepDown = 0.75f;

    /// <summary>The node of a pane: a child sees what lies behind it, and a tap opens the door or lets the thing drop.</summary>
    const string Glass = "glass";

    /// <summary>No child puts a thing back exactly.</summary>
    static readonly Vector2 ALittleBeside = new(0.03f, 0.03f);

    static readonly int Drops = TestRun.Setting("QUORRIN_DROPS") ?? 1000;

    [Theory, MemberData(nameof(ScenesAndDoors))]
    public void Whatever_is_let_go_anywhere_can_be_taken_again(string scene, bool open)
    {
        Enter(scene);
        SetDoors(open);
        var random = TestRun.NewRandom(IdOf(scene) * (open ? 1 : -1));
        var (things, places) = (Things.Where(thing => thing.Has<TazuRollbackDecoratorBase>()).ToArray(), Places().ToArray());
        if (things is []) return;

        var lost = new List<string>();
        foreach (var (thing, place) in random.GetItems(things, Drops).Zip(random.GetItems(places, Drops)))
        {
            if (thing.ifDisposed || thing.IsPackedAway()) continue;
            var mayGo = IsDeletedByReset(thing);
            LetGo(thing, place);
            if (mayGo && thing.ifDisposed) continue;
            var isInBin = TazuHolderDecorator.RbHandlers.Exists(flight => flight.placerInd == thing.UnitIndex);    // it flies home
            if (!isInBin && IsLost(thing)) lost.Add($"{UnitState.NameOf(thing)}, let go at {Pixels(place)}, {HowItIsHidden(thing)}");
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(thing.UnitIndex);
            TazuHolderDecorator.ForceCompleteRBTasks();
        }
        AssertNone(lost);
    }

    [Fact]
    public void The_toys_of_the_passes_can_be_taken_again_too()
    {
        Enter("ApartmentDown");
        SetDoors(areOpen: true);
        var (random, toys, places) = (TestRun.NewRandom(), BringPresents().ToArray(), Places().ToArray());
        var lost = new List<string>();
        foreach (var (toy, place) in random.GetItems(toys, Drops / 2).Zip(random.GetItems(places, Drops / 2)))
        {
            if (toy.ifDisposed) continue;    // it was let go over the bin
            LetGo(toy, place);
            if (!toy.ifDisposed && IsLost(toy)) lost.Add($"{UnitState.NameOf(toy)}, let go at {Pixels(place)}, {HowItIsHidden(toy)}");
        }
        AssertNone(lost);
    }

    [Theory, MemberData(nameof(ScenesAndDoors))]
    public void What_is_put_back_where_it_was_lies_there_again(string scene, bool open)
    {
        Enter(scene);
        SetDoors(open);
        var moved = new List<string>();
        foreach (var thing in Things)
        {
            if (thing.Holder() is TazuHolderClickDrop) continue;    // no apple goes back on its tree
            if (!open && thing.Holder()?.Has<TazuHolderOvenHolder>() == true) continue;    // nobody takes a tin through the glass
            var (place, holder) = (thing.Place(), HolderOf(thing));
            LetGo(thing, place + ALittleBeside);
            var sways = thing.Holder() is TazuHolderBalloonInHand || thing.Holder()?.Has<JokerSyncPosRegister_CB>() == true;
            var isNear = sways || Vector2.Distance(place, thing.Place()) <= ALittleBeside.Length() + 0.02f;
            if (isNear && holder == HolderOf(thing)) continue;
            moved.Add($"{UnitState.NameOf(thing)} moves from {holder} at {Pixels(place)} to {HolderOf(thing)} at {Pixels(thing.Place())}");
        }
        AssertNone(moved);
    }

    /// <summary>Whether no finger gets at a thing that has just been let go.</summary>
    bool IsLost(ITazuUnit thing)
    {
        var isUsedUp = thing.IsBeingEaten() || thing.IsPackedAway() || thing.IsWorn() || IsInBurger(thing);
        // Off the belt by itself, off the tree at a tap, round the wall in a quarter of a minute, and off the cocoa when that is drunk
        var comesBack = thing.Holder() is TazuHolderGift or TazuHolderClickDrop or TazuHolderGiftWall or TazuHolderSantaMilktea;
        return !isUsedUp && !comesBack && !ShownScene.ViewsOf(thing.Place()).Any(x => FreePart(thing, x) >= Enough)
            && !IsHeldByFreeFriend(thing);
    }

    /// <summary>What a friend holds behind the side of the tub comes out with him.</summary>
    bool IsHeldByFreeFriend(ITazuUnit thing)
    {
        if (thing.Holder() is not TazuHolderRoleNew { Face: { } face } friend) return false;
        ShownScene.LookAt(face.X);
        return IsFree(friend.Outermost, face);
    }

    /// <summary>What can be picked up now, but no characters.</summary>
    static List<ITazuUnit> Things => Units.FindAll(unit => unit.IsLoose() && !unit.Has<TazuHolderRoleNew>() && Handle(unit) != null);

    /// <summary>A burger shows its slices as pictures, which have no touch shapes.</summary>
    static bool IsInBurger(ITazuUnit thing) => thing.Holder() is { } holder && (holder.Has<TazuHolderFoodBurger>() || IsInBurger(holder));

    static TouchShape? Handle(ITazuUnit thing) =>
        thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is { IsLive: true } shape ? shape : null;

    static IEnumerable<Vector2> Places()
    {
        var (left, right) = ShownScene.CameraRange;
        var beyond = Manager.TazuCam.View.Size.X / 2 - KeptClearAtEnds;
        for (var x = left - beyond; x <= right + beyond; x += StepAcross)
            for (var y = Top; y >= Bottom; y -= StepDown)
                yield return new(x, Manager.CurScene!.CamMoveFunction(Math.Clamp(x, left, right)) + y);
    }

    /// <summary>The part of a thing's handle that is on the screen, and not behind a button or a unit that can't be moved away.</summary>
    float FreePart(ITazuUnit thing, float cameraX)
    {
        const int Steps = 9;
        if (Handle(thing) is not { } shape) return 0;
        ShownScene.LookAt(cameraX);
        var points = Enumerable.Range(0, Steps * Steps)
            .Select(i => shape.Bounds.Min + shape.Bounds.Size * new Vector2(i % Steps + 0.5f, i / Steps + 0.5f) / Steps)
            .Where(shape.Contains)
            .ToList();
        return (float)points.Count(point => IsFree(thing, point)) / Math.Max(1, points.Count);
    }

    bool IsFree(ITazuUnit thing, Vector2 point)
    {
        var onScreen = ShownScene.OnScreen(point);
        if (!Manager.TazuCam.View.Contains(point) || World.Pointers.Under(onScreen) is not []) return false;
        var movable = Manager.UnitsUnder(onScreen)
            .Where(hit => hit.value.Shape?.Node.Name != Glass)
            .TakeWhile(hit => Manager.AllUnitDict[hit.key].Has<TazuDraggerDecorator>());
        return movable.Any(hit => hit.key == thing.UnitIndex);
    }

    static string HowItIsHidden(ITazuUnit thing)
    {
        var where = $"on {HolderOf(thing)} at {Pixels(thing.Place())}";
        if (Handle(thing) is not { } handle) return $"can't be touched {where}";
        ShownScene.LookAt(thing.Place().X);
        var inFront = Manager.UnitsUnder(ShownScene.OnScreen(handle.Bounds.Center)).TakeWhile(hit => hit.key != thing.UnitIndex);
        return $"is hidden {where}, behind [{string.Join(", ", inFront.Select(hit => UnitState.NameOf(Manager.AllUnitDict[hit.key])))}]";
    }

    static string HolderOf(ITazuUnit thing) => thing.Holder()?.TazuUnitCfg.unitName ?? "nothing";
}
