using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child who wants to see more of a room doesn't have to hunt for a bit of bare wall.</summary>
public class PullTests : EverySceneTest
{
    /// <summary>Of all spots that are not on something to carry or to switch, so many must pull the room.</summary>
    const float LeastShare = 0.9f;

    const int GridPixels = 40;

    [Theory, MemberData(nameof(ScenesAndDoors))]
    public void A_room_that_is_wider_than_the_screen_can_be_pulled_from_nearly_anywhere(string scene, bool open)
    {
        Enter(scene);
        SetDoors(open);
        var (left, right) = ShownScene.CameraRange;
        if (left == right) return;

        var spots = new[] { left, (left + right) / 2, right }.SelectMany(UnitsSeenFrom).ToList();
        spots.RemoveAll(unit => unit != null && (unit.Has<TazuDraggerDecorator>() || KeepsState(unit)));
        var stuck = spots.OfType<ITazuUnit>().Where(unit => !PullsRoom(unit)).ToList();
        var share = 1 - (float)stuck.Count / spots.Count;
        var largest = stuck.CountBy(unit => unit.TazuUnitCfg.unitName).OrderByDescending(unit => unit.Value).Take(10);
        Assert.True(share >= LeastShare, $"{share:P0} pull; give a DraggerArea to {string.Join(", ", largest.Select(unit => unit.Key))}");
    }

    /// <summary>A lifted finger taps the unit on which it came down, however far it has pulled the room.</summary>
    [Theory, MemberData(nameof(Scenes))]
    public void Pulling_the_room_opens_no_door_and_switches_no_lamp(string scene)
    {
        Enter(scene);
        AssertNone(Units.Where(unit => PullsRoom(unit) && KeepsState(unit) && !IsQuiet(unit))
            .Select(unit => $"{unit.TazuUnitCfg.unitName} is switched by every pull; give its DraggerArea quiet=1"));
    }

    static bool PullsRoom(ITazuUnit unit) => unit.Has<SceneDragArea_CB>() || unit.Has<InputSwipeScene_CB>();

    static bool IsQuiet(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<SceneDragArea_CB>() is { IsQuiet: true };

    static bool KeepsState(ITazuUnit unit) =>
        unit.TazuUnitCfg.behaviourID.Any(id => new BehaviourId(id).Kind == ETazuBehaviourType.Custom && RecordClasses.Of(id) != null);

    /// <summary>The first hit at each point of a grid over the screen; null for the background.</summary>
    IEnumerable<ITazuUnit?> UnitsSeenFrom(float cameraX)
    {
        ShownScene.LookAt(cameraX);
        for (var x = GridPixels / 2; x < World.Screen.Width; x += GridPixels)
            for (var y = GridPixels / 2; y < World.Screen.Height; y += GridPixels)
                yield return Manager.UnitsUnder(new Vector2(x, y)) is [var first, ..] ? Manager.AllUnitDict[first.key] : null;
    }
}
