using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child takes every present of the passes, and finds the toys in the belly of the mother robot.</summary>
public class PassPresentTests : MealTest
{
    const int Map = 0, Express = 30, Spring = 1001, Christmas = 1002, DaysOfSpring = 14;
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

    /// <summary>Puts one box after the other on the floor and opens it there.</summary>
    void Unwrap()
    {
        var finder = new Finder(World);
        for (var opened = 0; Boxes is [_, ..] boxes; opened++)
        {
            var box = boxes.First(box => finder.Spot(box) != null);
            Carry(box, new(5 + opened % 10, Floor));
            new Finger(World).Press(finder.Spot(box)!.Value).LetGo();
            Do("wait 0.5");
        }
    }
}
