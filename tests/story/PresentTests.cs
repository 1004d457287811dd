using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The express office: the mother robot's presents, the robot with the tray, and the wall whose shelves climb for ever.</summary>
public class PresentTests : MealTest
{
    const int Express = 30;
    const float Floor = -8.3f;

    static readonly string[] Boxes = ["crown_box", "peacock_box"];

    static readonly Vector2 BeforeMother = new(9.5f, -8.1f);

    public PresentTests() => Enter(Express);

    static IEnumerable<ITazuUnit> Presents => Boxes.SelectMany(All);

    static TazuHolderRobotSender Mother => The<TazuHolderRobotSender>("mother");

    static string HolderOf(ITazuUnit thing) => thing.Holder()?.TazuUnitCfg.unitName ?? "nobody";

    /// <summary>Makes a thing that a child would have brought along, and lets it fall to the floor.</summary>
    ITazuUnit Bring(int row, float x)
    {
        var thing = TazuInteractUtils.Instance.GenerateSceneUnit(row, Manager.CurScene)!;
        thing.UnitView.TrsTazu.Position = new(x, Floor, 0);
        Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(thing.UnitIndex);
        Do("wait 1");
        return thing;
    }

    const int Toy = 30231;

    [Fact]
    public void She_wakes_up_for_a_friend_and_has_three_presents()
    {
        Assert.Equal((3, ESwitchState.Off), (Presents.Count(), Mother.SwitchState));
        BringFriendTo(BeforeMother);
        Do("wait 1");
        Assert.Equal(ESwitchState.On, Mother.SwitchState);

        var present = Presents.First();
        Carry(present, new(8, Floor));
        Assert.NotEqual("mother", HolderOf(present));
        Assert.Equal(2, Presents.Count(box => HolderOf(box) == "mother"));
    }

    [Fact]
    public void Her_presents_are_there_once_whatever_ends_the_game()
    {
        ReopenAfterPowerCut();
        Enter(Express);
        Assert.Equal(3, Presents.Count());
        Reopen();
        Enter(Express);
        Assert.Equal(3, Presents.Count());
    }
}
