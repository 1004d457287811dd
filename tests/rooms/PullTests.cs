using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child who wants to see more of a room doesn't have to hunt for a bit of bare wall.</summary>
public class PullTests : EverySceneTest
{
    const int GridPixels = 40;

    /// <summary>Spots of the grid that a thing of about 170 x 170 pixels doesn't cover.</summary>
    const int LargeSpots = 18;

    /// <summary>Of all spots that are not on something to carry, so many must pull the room or do something with the finger.</summary>
    const float LeastShare = 0.95f;

    /// <summary>From one look at the room to the next: less than half a screen.</summary>
    const float Step = 4;

    [Theory, MemberData(nameof(ScenesAndDoors))]
    public void A_room_that_is_wider_than_the_screen_can_be_pulled_from_nearly_anywhere(string scene, bool open)
    {
        Enter(scene);
        SetDoors(open);
        var (left, right) = ShownScene.CameraRange;
        if (left == right) return;

        var (spots, stuck, large) = (0, 0, new HashSet<string>());
        for (var x = left; x < right + Step; x += Step)
        {
            var seen = UnitsSeenFrom(x).Where(unit => unit?.IsCarried() != true).ToList();
            var stubborn = seen.OfType<ITazuUnit>().Where(HearsOnlyTaps).ToList();
            (spots, stuck) = (spots + seen.Count, stuck + stubborn.Count);
            foreach (var (name, covered) in stubborn.CountBy(unit => unit.TazuUnitCfg.unitName))
                if (covered >= LargeSpots) large.Add(name);
        }
        large.RemoveWhere(IsDrawnAside);
        AssertNone(large.Select(name => $"{name} is large and holds the room fast; give it a DraggerArea"));
        Assert.True(stuck <= spots * (1 - LeastShare), $"{stuck} of {spots} spots are on small things that hold the room fast");
    }

    /// <summary>A curtain or a zip goes to the finger that sweeps along it. By its name one knows it.</summary>
    static bool IsDrawnAside(string name) =>
        name.EndsWith("curtain", StringComparison.Ordinal) || name.EndsWith("zip", StringComparison.Ordinal);

    /// <summary>Chalks don't follow the finger either, but a child pulls one onto the board, and the room must stay.</summary>
    static bool HearsOnlyTaps(ITazuUnit unit) => !PullsRoom(unit) && !Manager.FollowsDrags(unit) && !unit.Has<DrawingBoardBrushes_CB>();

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
