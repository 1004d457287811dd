using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child takes every present of the passes, and finds the toys in the belly of the mother robot.</summary>
public class PassPresentTests : MealTest
{
    const int Map = 0, SnailHouse = 26, Express = 30, Farm = 32, WateringCan = 500401, Wardrobe = 26660;
    const int Spring = 1001, Christmas = 1002, DaysOfSpring = 14;
    const float Floor = -8.3f;

    static List<int> Toys =>
        [.. DataManager.Instance.p_commonReward!.Dict.Values.Select(reward => reward.relatedIntVal).Where(toy => toy != 0)];

    static List<ITazuUnit> Boxes => [.. All("crown_box").Concat(All("peacock_box"))];

    static Dictionary<int, int> Units => Manager.CurScene!.SceneUnitDict.Values.CountBy(unit => unit.TazuUnitCfg.id).ToDictionary();

    static void TakeAll()
    {
        foreach (var reward in DataManager.Instance.p_springPassReward2023!.Dict.Values)
        {
            var pass = reward.rewardMillstoneIndex < DaysOfSpring ? Spring : Christmas;
            Events.TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT.Send(new(pass, reward.id));
        }
    }

    [Fact]
    public void Each_toy_is_delivered_once_and_stays()
    {
        Enter(Express);
        var (boxes, things) = (Boxes.Count, Units);
        Enter(Map);
        TakeAll();
        TakeAll();
        Enter(Express);
        Assert.Equal(39, Toys.Distinct().Count());
        Assert.Equal(boxes + Toys.Count, Boxes.Count);

        ReopenAfterPowerCut();
        Enter(Express);
        Assert.Equal(boxes + Toys.Count, Boxes.Count);

        GoTo(Thing("mother").Place().X);
        The<TazuHolderRobotSender>("mother").SwitchState = ESwitchState.On;
        Do("wait 1");
        Unwrap();
        AssertHasToys();
        Reopen();
        Enter(Express);
        AssertHasToys();

        void AssertHasToys()
        {
            Assert.Empty(Boxes);
            Assert.All(Toys, toy => Assert.Equal(things.GetValueOrDefault(toy) + 1, Units.GetValueOrDefault(toy)));
        }
    }

    [Fact]
    public void The_watering_can_waters_the_farm()
    {
        Enter(Farm);
        var bed = AbsGrowPlant.AllPlantLiquid.First(bed => bed.plantname == EPlantName.Invalid);
        Events.SEED_PLANT.Send(new(bed.UnitIndex, EPlantName.nangua));
        var can = TazuInteractUtils.Instance.GenerateSceneUnit(WateringCan, Manager.CurScene)!;
        GoTo(bed.Place().X);
        can.UnitView.TrsTazu.Position = new(bed.Place().X, 2, 0);
        Hold(can, bed.Place(), tip: "ray").LetGo();
        Assert.Equal(EPlantState.Middle, bed.plantstate);
        Do("wait 2");
        Assert.False(can.ifDisposed);    // unlike the farm's own can it has no home
    }

    [Fact]
    public void Friends_keep_on_what_hangs_in_the_wardrobe()
    {
        Enter(SnailHouse);
        var room = (EditTazuScene)Manager.CurScene!;
        room.InEditMode = true;
        var place = OnScreen(new(0, -2, 0));
        Events.GEN_FURNITURE_AT_SCREEN.Send(new(SnailHouse, Wardrobe, place));
        Events.GEN_FURNITURE_DRAG_END.Send(place);
        Do("wait 1");
        room.InEditMode = false;
        Tap("winter_doors");
        var friend = BringFriendTo(OnTheFloor(4));
        Drop(Thing("hung_penguinsuit"), Belly(friend));
        Reopen();
        Enter(SnailHouse);
        Assert.Equal((friend, "winter_rail"), (Holder("hung_penguinsuit"), Holder("hung_firtreedress")));
    }

    /// <summary>Puts one box after the other on the floor, each a little nearer, and opens it there.</summary>
    void Unwrap()
    {
        var finder = new Finder(World);
        for (var opened = 0; Boxes is [_, ..] boxes; opened++)
        {
            GoTo(Thing("mother").Place().X);
            var box = boxes.First(box => finder.Spot(box) != null);
            Carry(box, new(opened % 24 - 4, Floor - 0.03f * opened));
            new Finger(World).Press(finder.Spot(box)!.Value).LetGo();
            Do("wait 0.5");
        }
    }
}
