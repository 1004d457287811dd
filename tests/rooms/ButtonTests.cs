using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>At its ends a room can't be pulled along to see what lies under the buttons in the corners of the picture.</summary>
public class ButtonTests : EverySceneTest
{
    /// <summary>Each scene on a screen of 4:3, and on one of 21:9.</summary>
    public static IEnumerable<object[]> ScenesAndWidths =>
        ScenesAndDoors.Select(each => new[] { each[0], each[1] is true ? 1440 : 2520 });

    [Theory, MemberData(nameof(ScenesAndWidths))]
    public void Nothing_rests_under_a_button_at_the_ends_of_a_room(string scene, int width)
    {
        const int DropsAtEachEnd = 60;
        Do($"screen {width} {Screen.StandardHeight}");
        Enter(scene);
        var random = TestRun.NewRandom(IdOf(scene));
        var things = Units.Where(unit => unit.IsLoose() && unit.Has<TazuRollbackDecoratorBase>()).ToArray();
        var lost = new List<string>();
        foreach (var isLeft in new[] { true, false })
        {
            LookAtEnd(isLeft);
            lost.AddRange(things.Where(thing => IsCovered(thing, isLeft)).Select(thing => $"{UnitState.NameOf(thing)}, on the first day"));
            var places = PlacesUnderButtons(isLeft).ToArray();
            foreach (var thing in random.GetItems(things, DropsAtEachEnd))
            {
                if (thing.ifDisposed || thing.IsPackedAway()) continue;
                var place = random.GetItems(places, 1)[0];
                LetGo(thing, place);
                if (thing.ifDisposed || thing.Holder() is TazuHolderRoleNew) continue;
                LookAtEnd(isLeft);
                if (IsCovered(thing, isLeft))
                    lost.Add($"{UnitState.NameOf(thing)}, let go at {Pixels(place)}, lies at {Pixels(thing.Place())}");
                Events.TRY_ROLLBACK_TARGET_UNIT.Send(thing.UnitIndex);
                TazuHolderDecorator.ForceCompleteRBTasks();
            }
        }
        AssertNone(lost);
    }

    static void LookAtEnd(bool isLeft) => ShownScene.LookAt(isLeft ? ShownScene.CameraRange.Left : ShownScene.CameraRange.Right);

    IEnumerable<Vector2> PlacesUnderButtons(bool isLeft)
    {
        const int Step = 20;
        for (var x = 0; x < World.Screen.Width; x += Step)
            for (var y = 0; y < World.Screen.Height; y += Step)
                if (Manager.TazuCam.ScreenToWorld(new(x, y)).AsVector2() is var place && IsUnderButton(place, isLeft)) yield return place;
    }

    /// <summary>Whether one of the buttons on the side at which the room ends is in front of a point.</summary>
    bool IsUnderButton(Vector2 place, bool isLeft)
    {
        const int EdgeOfStrip = 5;
        var point = ShownScene.OnScreen(place);
        return point.Y > EdgeOfStrip && point.X < World.Screen.Width / 2 == isLeft && World.Pointers.Under(point) is not [];
    }

    /// <summary>Whether a button leaves no part of the thing to a finger.</summary>
    bool IsCovered(ITazuUnit thing, bool isLeft)
    {
        const int Steps = 5, Enough = 3;
        if (thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is not { IsLive: true, Bounds: var area }) return false;
        return Enumerable.Range(0, Steps * Steps)
            .Select(i => area.Min + area.Size * new Vector2(i % Steps + 0.5f, i / Steps + 0.5f) / Steps)
            .Count(spot => !IsUnderButton(spot, isLeft)) < Enough;
    }
}
