using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What the farm's beds, trees, pen and dairy do when a child leaves them, or overdoes it.</summary>
public class PenAndBedTests : FarmTest
{
    static readonly string[] Animals = ["alpaca", "shaggy_cow", "rainbow_alpaca", "sheep", "cow", "dark_sheep"];

    const float OpenMeadow = 0;

    static ECatchThings StateOf(string trough) => The<AbsCatchThings>(trough).catchenum;

    static void Fill(string trough) =>
        (trough == "rack" ? Events.ADD_SOME_GRASS : Events.ADD_SOME_WATER).Send(new(Thing(trough).TazuUnitCfg.id, 0));

    [Fact]
    public void Visits_do_not_make_the_save_grow()
    {
        ComeBackTomorrow();
        var identities = Identities();
        Enter(TazuInteractManager.Map);
        Enter(Farm);
        ComeBackTomorrow();
        Assert.Equal(identities, Identities());

        static int Identities() => TazuIndex.IndexDict.Values.Sum(ofOneRow => ofOneRow.Count);
    }

    [Fact]
    public void A_pumpkin_that_is_in_the_hand_at_closing_time_is_there_once()
    {
        var before = CountOf("pumpkin");
        Pull("left_bed");

        Assert.Empty(ComeBackTomorrow());
        Assert.Equal((before + 1, EPlantName.Invalid), (CountOf("pumpkin"), The<Grow_Plant_CB>("left_bed").plantname));
    }

    [Fact]
    public void The_pear_tree_bears_once_for_each_shaking_and_never_by_itself()
    {
        GoTo(Thing("pear_tree").Place().X);
        for (var taps = 0; taps < 3; taps++) new Finger(World).Touch(Thing("pear_tree")).LetGo();
        Do("wait 20");
        NodeOf("pear_tree", "").GetBelow<Armature>()!.Play("hd", times: 1);
        Do("wait 20");
        ComeBackTomorrow();
        Assert.Equal(1, CountOf("garden_pear"));
    }

    [Theory]
    [InlineData("trough", "water", 0)]
    [InlineData("rack", "grass", 1)]
    public void A_full_trough_fills_up_at_the_next_visit_and_a_full_rack_is_full_at_once(string trough, string fodder, float atFirst)
    {
        var places = Animals.ToDictionary(animal => animal, animal => Thing(animal).Place());
        Fill(trough);
        Enter(TazuInteractManager.Map);
        Do($"scene {Farm}");
        Assert.Equal(atFirst, NodeOf(trough, fodder).Get<Sprite>()!.Alpha);
        Do("wait 2.1");
        Assert.Equal(1, NodeOf(trough, fodder).Get<Sprite>()!.Alpha);

        Fill(trough);    // needless, and it must not lock the trough
        Do("wait 60");
        Assert.Equal(ECatchThings.empty, StateOf(trough));

        ComeBackTomorrow();
        Assert.Single(Animals, animal => Vector2.Distance(Thing(animal).Place(), places[animal]) > 0.1f);
        Assert.Equal(0, NodeOf(trough, fodder).Get<Sprite>()!.Alpha);
    }

    [Theory]
    [InlineData("trough", "water")]
    [InlineData("rack", "grass")]
    public void Animals_eat_side_by_side_and_beside_the_friend_at_the_trough(string trough, string place)
    {
        foreach (var animal in (string[])["sheep", "cow", "dark_sheep"]) Drop(Thing(animal), OnTheFloor(OpenMeadow));
        var friend = BringFriendTo(NodeOf("pen", place).Position.AsVector2() + new Vector2(0, 0.3f));
        Assert.Equal("pen", Holder(friend));
        for (var meals = 0; meals < 3; meals++)
        {
            Fill(trough);
            for (var seconds = 0; seconds < 90 && StateOf(trough) != ECatchThings.empty; seconds++) Do("wait 1");
        }

        var eaters = The<TazuHolderBigAnimal>("pen").HeldUnits.Select(unit => unit.Place())
            .Where(at => at.Y < NodeOf("pen", place).Position.Y + 1).Select(at => at.X).Order().ToList();
        Assert.True(eaters.Count > 1);
        Assert.All(eaters.Zip(eaters.Skip(1)), pair => Assert.True(pair.Second - pair.First > 1.3f));
    }

    [Fact]
    public void An_animal_cannot_be_taken_on_its_way_but_after_its_meal()
    {
        Fill("rack");
        for (var seconds = 0; seconds < 60 && Animals.All(CanBeTaken); seconds++) Do("wait 1");
        Assert.Single(Animals, animal => !CanBeTaken(animal));
        Do("wait 8");
        Assert.All(Animals, animal => Assert.True(CanBeTaken(animal), animal));

        static bool CanBeTaken(string animal) => The<TazuDraggerDecorator>(animal).DragCollider!.Enabled;
    }

    [Fact]
    public void A_churn_without_a_sign_takes_the_milk_and_makes_nothing()
    {
        Drop(Thing("cheese_sign"), OnTheFloor(Thing("trestle").Place().X));
        Hold(Thing("milk_jug"), SeatOf("jug_stand")).LetGo();
        Drop(Thing("cow"), SeatOf("cow_stand"));
        ComeBackTomorrow();
        var things = Manager.CurScene!.SceneUnitDict.Count;
        Hold(Thing("milk_jug"), CentreOf("dairy", ""), tip: "dragray").LetGo();
        Do("wait 4");
        Assert.Equal((EMilkState.Empty, things), (The<MilkLiquid_CB>("milk_jug").milkState, Manager.CurScene.SceneUnitDict.Count));
    }

    [Fact]
    public void A_jug_that_was_left_filling_is_full_the_next_day_and_the_sign_still_counts()
    {
        Drop(Thing("yoghurt_sign"), SeatOf("sign_board"));
        Drop(Thing("milk_jug"), SeatOf("jug_stand"));
        Hold(Thing("cow"), SeatOf("cow_stand")).LetGo();

        Assert.Empty(ComeBackTomorrow());
        Assert.Equal((1, true), (NodeOf("milk_jug", "milk").LocalScale.Y, IsShown("sign_board", "up")));
        Hold(Thing("milk_jug"), CentreOf("dairy", ""), tip: "dragray").LetGo();
        Do("wait 4");
        Assert.Equal((1, EMilkState.Empty), (CountOf("yoghurt"), The<MilkLiquid_CB>("milk_jug").milkState));
    }
}
