using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Tests;

/// <summary>The life of somebody whom the child has made, from the sewing machine to the end.</summary>
public class NewcomerTests : CreatorTest
{
    const int SewingBox = 23, Bakery = 20, Upstairs = 41;

    static readonly Vector2 OnStrip = new(900, 60);

    /// <summary>The person who was made last.</summary>
    static TazuHolderRoleHuman Newcomer => People[^1];

    static string? HolderOfNewcomer => Manager.UnitOf(Newcomer.UnitIndex.InsId)!.Holder()?.TazuUnitCfg.unitName;

    static Vector2 Spot(TazuRoleView.EBodyColliderType part) =>
        Newcomer.RoleUnitView!.MainBody.ColliderTypeDict.First(shape => shape.Value == part).Key.Bounds.Center;

    /// <summary>Between the eyes: a hat ends above, and the table beside the arrivals may hide a nose.</summary>
    static Vector2 Face => Newcomer.Face!.Value;

    [Theory]
    [InlineData(0, false)]
    [InlineData(MAX_ROLE_NUMBER - 1, true)]
    public void A_child_is_made_lives_in_the_town_is_changed_and_removed(int others, bool restarts)
    {
        if (others > 0) MakeOthers(others);
        ToTheCreator();
        Open(others);
        ThrowDie();
        Choose(Child);
        Choose(5004);
        Choose(3006);
        Dye(303);
        Choose(13002);
        var looks = Looks(Figure);
        Back();
        Leave();
        Assert.False(IsShown("button_door", "on"));    // this door's look "off" is the open one
        Assert.Equal((looks, "arrivals"), (Looks(Newcomer), HolderOfNewcomer));

        Wait(2);
        CarryNewcomerToStrip();
        BringNewcomerTo(OnTheFloor(0));
        var hat = Manager.AllUnitDict[The<TazuHolderDecorator>("left_pin").ContainedUnits.Keys.Single()];
        Drop(hat, Spot(TazuRoleView.EBodyColliderType.Head));
        Assert.Contains(hat.TazuUnitCfg.id, Worn(Newcomer));
        GiveFeeling();
        Assert.NotEqual(0, Newcomer.Head.CurEmotionId);
        CarryNewcomerToStrip();
        looks = Looks(Newcomer);

        Visit(Bakery, restarts);
        var (lollipop, jar) = (Thing("lollipop"), Holder("lollipop"));
        BringNewcomerTo(OnTheFloor(lollipop.Place().X + 2));
        Hold(lollipop, Spot(TazuRoleView.EBodyColliderType.Mouse)).LetGo();
        Assert.True(Newcomer.Head.IsEating);
        Wait(3);
        CarryNewcomerToStrip();

        Visit(Upstairs, restarts);
        BringNewcomerTo(Middle("bed"));
        Assert.Equal((looks, "bed", true), (Looks(Newcomer), HolderOfNewcomer, Newcomer.RoleUnitView!.MainBody.IfLying));

        ToTheCreator();
        Open(others);
        Choose(GrownUp);
        Dye(108);
        Choose(3002);
        Choose(14001);
        Choose(17001);
        looks = Looks(Figure);
        Back();
        Leave();
        Visit(Upstairs, restarts);
        Assert.Equal((looks, "bed", 13001), (Looks(Newcomer), HolderOfNewcomer, Newcomer.TazuRoleCfg!.id));

        ToTheCreator();
        Centre(others);
        HoldRemove();
        Leave();
        Visit(Upstairs, restarts);
        Assert.Equal(others, People.Length);
        Assert.Empty(The<TazuHolderDecorator>("bed").ContainedUnits);
        Assert.Equal(others, TazuHolderRoleNew.AllRoles.Count(role => role.TazuUnitCfg.id == 111021));
        Enter(Bakery);
        Assert.Equal(jar, Holder("lollipop"));
    }

    void MakeOthers(int count)
    {
        Do("creator");
        for (var slot = 0; slot < count; slot++) Make(slot);
        Leave();
    }

    void ToTheCreator()
    {
        if (GameCore.Instance?.MonoHandle == null) Enter(Upstairs);
        Do("tap tl/btn_back");
        WaitForLoading();
        Tap(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map)!.Node.Find("tr/btn_role")!);
        WaitForLoading();
        Assert.Equal((SewingBox, null), (Manager.CurScene!.TazuSceneCfg.id, GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map)));
    }

    void Visit(int scene, bool isNextDay)
    {
        if (isNextDay) Reopen();
        Enter(scene);
    }

    void SwitchStrip()
    {
        Do("tap btn_switch");
        Wait(1.5f);
    }

    void CarryNewcomerToStrip()
    {
        GoTo(Face.X);
        var hand = new Finger(World, 1).Press(OnScreen(new(Face, 0))).Move(OnStrip + new Vector2(0, 500));
        SwitchStrip();    // only now, or the people on it would stand in front of the child
        hand.Move(OnStrip).LetGo();
        Wait(1);
        Assert.Single(Strip.AllNieren, item => item.RoleInstance?.UnitIndex == Newcomer.UnitIndex);
        SwitchStrip();
    }

    void BringNewcomerTo(Vector2 place)
    {
        GoTo(place.X);
        SwitchStrip();
        Do("tap nieren");
        for (var pulls = 0; pulls < 20 && new Finder(World).SpotOnStrip(Newcomer) is not { X: < 1700 }; pulls++)
        {
            Do("drag 1500 1000 1100 1000 1");
            Wait(1);
        }
        var finger = new Finger(World).Press(new Finder(World).SpotOnStrip(Newcomer)!.Value);
        while (finger.Place.Y < 700) finger.Move(finger.Place + new Vector2(0, 30));
        finger.Move(OnScreen(new(place, 0)) + new Vector2(0, 60)).LetGo();
        SwitchStrip();
    }

    void GiveFeeling()
    {
        GoTo(Face.X);
        Do("tap btn_emoswitch");
        Wait(1);
        var finger = new Finger(World).Press(SpotOf(Strip.Node.Find("b_emo/panel/sr_emo/Viewport/Content/item_0")!));
        while (finger.Place.Y < 400) finger.Move(finger.Place + new Vector2(0, 30));
        finger.Move(OnScreen(new(Newcomer.Head.EmoCollider!.Bounds.Center, 0)) - new Vector2(0, 100));
        Wait(0.5f);
        finger.LetGo();
        Do("tap btn_emoswitch");
        Wait(1);
    }
}
