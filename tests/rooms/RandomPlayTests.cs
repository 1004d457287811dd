using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

/// <summary>
/// Children of two: three fingers that touch, drag and drop whatever they meet, in every scene that there is. After each
/// tick the room must be in order, and after each visit it must be as it was left.
/// </summary>
/// <remarks>
/// QUORRIN_PLAY_SECONDS lets them play longer in each scene, QUORRIN_SEED repeats a game that went wrong,
/// QUORRIN_PLAY_SCENE keeps them in one scene.
/// </remarks>
public class RandomPlayTests : WholeGameTest
{
    const int Fingers = 3, SecondsOfVisit = 20, SecondsToRest = 4;

    /// <summary>Only what is being eaten is held by nobody.</summary>
    const int TicksOfAMeal = 120;

    /// <summary>Pixels from the upper left corner in which a touch would end the visit.</summary>
    const int BackButton = 200;

    readonly int seed = TestRun.Seed;
    readonly Random random;
    readonly Vector2?[] places = new Vector2?[Fingers];
    readonly List<string> errors = [];
    readonly Queue<string> last = new();
    readonly Dictionary<string, int> inTheAir = [];
    readonly Dictionary<TazuIndex, string> inventory = [];
    int touches;

    public RandomPlayTests() => random = new Random(seed);

    static int? Setting(string name) => int.TryParse(Environment.GetEnvironmentVariable("QUORRIN_PLAY_" + name), out var number) ? number : null;

    [Fact]
    public void A_room_stands_whatever_children_do()
    {
        Enter(0);
        Log.Sink = line =>
        {
            if (line.StartsWith("error")) errors.Add(line);
        };
        try
        {
            foreach (var scene in DataManager.Instance.p_tazuScene!.Dict.Keys.Where(id => Setting("SCENE") is not { } only || id == only))
                for (var played = 0; played < (Setting("SECONDS") ?? SecondsOfVisit); played += SecondsOfVisit) Visit(scene);
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"with seed {seed}, after {touches} touches: {fault.Message}\n{string.Join('\n', last)}", fault);
        }
    }

    void Visit(int scene)
    {
        Enter(scene);
        foreach (var unit in Movable) inventory[unit.UnitIndex] = unit.UnitView.TrsTazu.Name;
        for (var tick = 0; tick < SecondsOfVisit * 60; tick++)
        {
            for (var finger = 0; finger < Fingers; finger++) Play(finger);
            World.Tick();
            Check();
        }
        Rest();
        var left = Picture();
        if (random.Next(2) == 0) Manager.LeaveScene();
        else Reopen();
        Enter(scene);
        var found = Picture();
        Assert.True(left.SequenceEqual(found), $"it was left as\n{string.Join('\n', left.Except(found))}\nand found as\n{string.Join('\n', found.Except(left))}");
        Manager.LeaveScene();
    }

    void Enter(int scene)
    {
        World.Random = new Random(random.Next());
        Do($"scene {scene}");
        World.Random = new Random(random.Next());    // the way takes longer at some times
        Assert.Empty(errors);
    }

    // What children do

    void Play(int finger)
    {
        if (places[finger] is not { } place)
        {
            if (random.Next(4) == 0) Touch(finger);
            return;
        }
        switch (random.Next(12))
        {
            case 0:
                Note($"{finger} up");
                World.Fingers.Release(finger, place);
                places[finger] = null;
                break;
            case 1:
                Move(finger, AnyPlace());
                break;
            case < 8:
                Move(finger, place + new Vector2(random.Next(-60, 61), random.Next(-60, 61)));
                break;
        }
        if (random.Next(2000) == 0)
        {
            Note("the window loses the focus");
            Events.APPLICATION_FOCUS_LOSE.Send();
            Array.Clear(places);
        }
    }

    /// <summary>Mostly on something that can be carried.</summary>
    void Touch(int finger)
    {
        var things = Movable.ToList();
        var thing = things.Count > 0 && random.Next(8) > 0 ? things[random.Next(things.Count)] : null;
        var place = thing == null ? AnyPlace() : Manager.TazuCam.WorldToScreen(new(thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider?.Bounds.Center ?? default, 0));
        Note($"{finger} down {place} {thing}");
        if (place.X < BackButton && place.Y > World.Screen.Height - BackButton) return;
        World.Fingers.Press(finger, place);
        places[finger] = place;
        touches++;
    }

    void Move(int finger, Vector2 place)
    {
        Note($"{finger} move {place}");
        World.Fingers.Move(finger, place);
        places[finger] = place;
    }

    /// <summary>Some of them beside the window.</summary>
    Vector2 AnyPlace() => new(random.Next(-100, 2020), random.Next(-100, 1180));

    void Note(string what)
    {
        last.Enqueue($"{World.Clock.Tick}: {what}");
        if (last.Count > 40) last.Dequeue();
    }

    void Rest()
    {
        World.Fingers.ReleaseAll();
        Array.Clear(places);
        Do($"wait {SecondsToRest}");
        Check();
        foreach (var unit in Movable) Assert.True(IsWithinReach(unit), $"{unit.UnitView.TrsTazu.Name} is out of reach at {unit.UnitView.TrsTazu.Position}, held by {unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.PlacerHolder}");
    }

    // What must be true

    /// <summary>Somewhere where the camera gets, at least with one half.</summary>
    static bool IsWithinReach(ITazuUnit unit)
    {
        var (place, range) = (unit.UnitView.TrsTazu.Position, Manager.CameraAdaptRealRange);
        var view = Manager.TazuCam.View.Size / 2 + new Vector2(0.5f);
        return place.X > range.X - view.X && place.X < range.Y + view.X && Math.Abs(place.Y) < view.Y;
    }

    static IEnumerable<ITazuUnit> Movable => Manager.CurScene!.SceneUnitDict.Values.Where(unit =>
        unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() != null && unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() != null);

    void Check()
    {
        Assert.Empty(errors);
        var held = TazuHolderDecorator.AllHolders.SelectMany(holder => holder.ContainedUnits.Keys.Select(unit => (unit, holder))).ToLookup(pair => pair.unit, pair => pair.holder);
        if (World.Clock.Tick % 60 == 0)    // takes long
            foreach (var (unit, name) in inventory) Assert.True(TazuInteractUtils.IsSomewhere(unit), $"{name} is lost");
        foreach (var unit in Movable)
        {
            var (placer, name) = (unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!, unit.UnitView.TrsTazu.Name);
            Assert.True(held[unit.UnitIndex].Count() <= 1, $"{name} is held twice");
            if (placer.PlacerHolder is { } holder)
            {
                Assert.True(holder.UnitInScene == Manager.CurScene, $"{name} is held by somebody who isn't here");
                continue;
            }
            var isCarried = unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.IsInHand;
            var isUntouched = Extensions.String2Vec2(unit.TazuUnitCfg.unitPos) == unit.UnitView.TrsTazu.LocalPosition.AsVector2();
            var isInTheAir = !isCarried && !isUntouched && TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(unit.UnitIndex.InsId) == null;
            inTheAir[name] = isInTheAir ? inTheAir.GetValueOrDefault(name) + 1 : 0;
            Assert.True(inTheAir[name] < TicksOfAMeal, $"{name} hangs in the air at {unit.UnitView.TrsTazu.Position}");
        }
    }

    /// <summary>Who holds what, and where that is. The hands of characters are never still.</summary>
    static List<string> Picture() => [.. Movable.OrderBy(unit => unit.UnitIndex.InsId).Select(unit =>
    {
        var holder = unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder;
        var place = unit.UnitView.TrsTazu.Position;
        var isStill = unit.UnitView.TrsTazu.ActiveInTree && !IsWithCharacter(unit.UnitIndex.InsId);    // a toy in a shut basket stops in the middle of a trick
        var where = !isStill ? "" : string.Create(CultureInfo.InvariantCulture, $" at {place.X:0.0} {place.Y:0.0}");
        return $"{unit.UnitView.TrsTazu.Name} on {holder?.TazuUnitCfg.unitName}{where}";
    })];

    static bool IsWithCharacter(int insId) => TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(insId) is { } holder
        && (Manager.UnitOf(holder)!.GetTargetBehaviourDecorator<TazuHolderRoleNew>() != null || IsWithCharacter(holder));
}
