using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

/// <summary>The rooms as they are on the first day.</summary>
public class ApartmentTests : WholeGameTest
{
    /// <summary>Pixels across: the rim of a plate beside what lies on it.</summary>
    const float LeastTarget = 28;

    static List<ITazuUnit> Units => [.. Manager.CurScene!.SceneUnitDict.Values];

    [Theory]
    [InlineData(40, 80)]
    public void A_finger_reaches_everything_once_all_doors_are_open(int scene, int atLeast)
    {
        Do($"scene {scene}");
        foreach (var door in Units.Select(unit => unit.GetTargetBehaviourDecorator<DoorStateTrigger_CB>()).OfType<DoorStateTrigger_CB>())
            if (door.GetTargetBehaviourDecorator<TazuDraggerDecorator>() == null) door.SwitchState = ESwitchState.On;
        Do("wait 1");

        var things = Units.Where(unit => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() != null).ToList();
        var outOfReach = things.Where(thing => !IsReached(thing)).Select(thing => thing.TazuUnitCfg.unitName).ToList();
        Assert.True(outOfReach.Count == 0, "out of reach: " + string.Join(", ", outOfReach));
        Assert.True(things.Count >= atLeast, $"only {things.Count} things");
    }

    /// <summary>Somewhere on it there is a spot that is large enough and means nothing else.</summary>
    static bool IsReached(ITazuUnit thing)
    {
        const int Steps = 12;
        if (thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is not { } shape) return false;
        var box = shape.Bounds;
        Manager.TazuCam.Node.Position = Manager.TazuCam.Node.Position with { X = box.Center.X };
        var step = LeastTarget / 100 / 2;
        for (var i = 0; i <= Steps * Steps; i++)
        {
            var middle = box.Min + box.Size * new Vector2(i % Steps, i / Steps) / (Steps - 1);
            Vector2[] spots = [middle, middle + new Vector2(step, 0), middle - new Vector2(step, 0), middle + new Vector2(0, step), middle - new Vector2(0, step)];
            if (spots.All(spot => Manager.UnitsUnder(Manager.TazuCam.WorldToScreen(new(spot, 0))) is [var first, ..] && first.key == thing.UnitIndex)) return true;
        }
        return false;
    }
}
