using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Furniture whose doors and curtains are units of their own.</summary>
public class LooseDoorTests : FurnitureTest
{
    const int SheepCupboard = 26216, NightWindow = 26230, WinterWardrobe = 26660, Pyjamas = 500008, Apple = 150041;

    static ITazuUnit PartOf(ITazuUnit piece, string name) => Manager.CurScene!.SceneUnitDict.Values.First(
        unit => unit.TazuUnitCfg.unitName == name && unit.Holder()?.UnitIndex == piece.UnitIndex);

    void ComeBackTomorrow()
    {
        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
    }

    [Fact]
    public void Each_of_two_sheep_cupboards_has_its_own_doors_and_keeps_what_is_behind_them()
    {
        var (cupboard, other) = (Put(SheepCupboard, new(600, 250)), Put(SheepCupboard, new(1300, 250)));
        var doors = PartOf(cupboard, "sheep_doors");
        var onRail = MiddleOf(PartOf(cupboard, "sheep_rail").UnitView.TrsTazu.Find("droparea")!);
        TapDoor(doors, "off");
        Assert.Equal((true, false), (DoorOf(doors, "on")!.Active, DoorOf(PartOf(other, "sheep_doors"), "on")!.Active));
        var dress = LetGoAt(onRail, Pyjamas);
        var apple = LetGoAt(MiddleOf(PartOf(cupboard, "sheep_board").UnitView.TrsTazu.Find("droparea")!), Apple);
        Assert.Equal(("sheep_rail", "sheep_board"), (HolderOf(dress), HolderOf(apple)));
        TapDoor(doors, "on");
        Assert.NotEqual("sheep_rail", HolderOf(LetGoAt(onRail, Pyjamas)));

        ComeBackTomorrow();
        (cupboard, dress, apple) = (Now(cupboard), Now(dress), Now(apple));
        doors = PartOf(cupboard, "sheep_doors");
        Assert.Equal((false, false), (CanBeTouched(dress), CanBeTouched(apple)));
        TapDoor(doors, "off");
        Assert.Equal((true, true), (CanBeTouched(dress), CanBeTouched(apple)));

        TapDoor(doors, "on");
        IsFurnishing = true;
        Events.BEGIN_TO_DELETE_EDIT_UNIT.Send(cupboard.UnitIndex);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(cupboard.UnitIndex);
        IsFurnishing = false;
        Do("wait 1");
        Assert.Equal(("gone", "gone", "floor", "floor"), (HolderOf(cupboard), HolderOf(doors), HolderOf(dress), HolderOf(apple)));
        Assert.Equal((true, true), (CanBeTouched(dress), CanBeTouched(apple)));
    }

    [Fact]
    public void A_friend_keeps_the_penguin_suit_when_the_winter_wardrobe_goes_with_the_rest()
    {
        var wardrobe = Put(WinterWardrobe, new(700, 250));
        var doors = PartOf(wardrobe, "winter_doors");
        var (rail, board) = (PartOf(wardrobe, "winter_rail"), PartOf(wardrobe, "winter_board"));
        var (suit, dress, hat) = (PartOf(rail, "hung_penguinsuit"), PartOf(rail, "hung_firtreedress"), PartOf(board, "hung_puddinghat"));
        Assert.Equal((false, false), (CanBeTouched(suit), CanBeTouched(hat)));
        TapDoor(doors, "off");
        Assert.Equal((true, true), (CanBeTouched(suit), CanBeTouched(hat)));

        var friend = BringFriendTo(wardrobe.UnitView.TrsTazu.Position.AsVector2() + new Vector2(3.5f, 0));
        new Finger(World).TakeHold(suit).Move(OnScreen(new(Belly(friend), 0))).LetGo();
        Do("wait 1");
        Assert.Equal(friend, HolderOf(suit));

        IsFurnishing = true;
        Events.BEGIN_TO_DELETE_EDIT_UNIT.Send(wardrobe.UnitIndex);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(wardrobe.UnitIndex);
        IsFurnishing = false;
        Do("wait 1");
        Assert.Equal(("gone", "gone", friend), (HolderOf(dress), HolderOf(hat), HolderOf(suit)));
        ComeBackTomorrow();
        Assert.Equal(friend, HolderOf(Now(suit)));
    }

    static ITazuUnit Now(ITazuUnit yesterday) => Manager.AllUnitDict[yesterday.UnitIndex];

    static bool CanBeTouched(ITazuUnit thing) =>
        thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is { Enabled: true, Node.ActiveInTree: true };

    [Fact]
    public void The_curtain_of_a_window_is_drawn_and_stays_drawn()
    {
        var window = Put(NightWindow, new(960, 700));
        var curtain = PartOf(window, "night_curtain");
        Assert.Equal("on", StateOf(curtain));

        IsFurnishing = true;
        TapOn(curtain);
        Assert.Equal("on", StateOf(curtain));
        IsFurnishing = false;
        TapOn(curtain);
        Do("wait 1");
        Assert.Equal("off", StateOf(curtain));

        ComeBackTomorrow();
        Assert.Equal("off", StateOf(PartOf(Now(window), "night_curtain")));
    }

    static string StateOf(ITazuUnit curtain) => curtain.UnitView.TrsTazu.Get<Animator>()!.State;

    void TapOn(ITazuUnit curtain)
    {
        new Finger(World).Press(OnScreen(curtain.UnitView.TrsTazu.Position)).LetGo();
        Do("wait 0.3");
    }
}
