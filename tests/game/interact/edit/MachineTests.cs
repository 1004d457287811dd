using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The machines of the snail's house, each tried with the things for which it was made.</summary>
public class MachineTests : FurnitureTest
{
    const int Apple = 150041, Fridge = 26400, Fountain = 26405, Wheel = 26407, Pot = 26450, Tray = 26454;
    const int Cup = 26451, Tumbler = 26452, Coffee = 26455;
    const int Clock = 26115, Claw = 26501, Lift = 26502, Showcase = 26540, Prize = 26602;

    static readonly Vector2 OnFloor = new(960, 250), OnWall = new(960, 650);

    static Node View(ITazuUnit unit) => unit.UnitView.TrsTazu;

    static Vector2 Place(ITazuUnit unit) => View(unit).Position.AsVector2();

    static bool IsShown(ITazuUnit unit, string node) => View(unit).Find(node)!.Active;

    void TapOn(Node shape) => new Finger(World).Press(OnScreen(new(MiddleOf(shape), 0))).LetGo();

    void Reenter()
    {
        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
    }

    [Fact]
    public void A_fridge_keeps_its_apple_when_it_is_moved_and_when_the_game_is_closed_and_gives_it_back_when_it_is_thrown_away()
    {
        var fridge = Put(Fridge, OnFloor);
        Assert.NotEqual("strawberry_fridge", HolderOf(LetGoAt(MiddleOf(View(fridge).Find("droparea")!), Apple)));    // it is shut
        TapOn(View(fridge).Find("f/1/off")!);
        var apple = LetGoAt(MiddleOf(View(fridge).Find("droparea")!), Apple);
        Assert.Equal("strawberry_fridge", HolderOf(apple));
        var before = Place(apple) - Place(fridge);

        IsFurnishing = true;
        Assert.False(IsShown(fridge, "f/1/on"));
        new Finger(World).TakeHold(fridge).Carry(Place(fridge) + new Vector2(2.5f, 0)).LetGo();
        Do("wait 1");
        IsFurnishing = false;
        Assert.True(IsShown(fridge, "f/1/on"));
        Assert.Equal(("strawberry_fridge", true), (HolderOf(apple), Vector2.Distance(before, Place(apple) - Place(fridge)) < 0.01f));

        Reenter();
        (fridge, apple) = (Thing("strawberry_fridge"), Manager.AllUnitDict[apple.UnitIndex]);
        Assert.Equal(("strawberry_fridge", true), (HolderOf(apple), IsShown(fridge, "f/1/on")));

        ThrowAway(fridge);
        Assert.Equal((true, false, true), (fridge.ifDisposed, apple.ifDisposed, apple.UnitView.TrsTazu.ActiveInTree));
        Reenter();
        Assert.True(Manager.AllUnitDict.ContainsKey(apple.UnitIndex));
    }

    [Fact]
    public void What_is_in_a_fridge_stays_in_the_room_when_another_piece_drives_it_out_of_the_bubble()
    {
        var fridge = Put(Fridge, OnFloor);
        TapOn(View(fridge).Find("f/1/off")!);
        var apple = LetGoAt(MiddleOf(View(fridge).Find("droparea")!), Apple);
        IsFurnishing = true;
        foreach (var piece in (ITazuUnit[])[fridge, Thing("apple_armchair")])
        {
            new Finger(World).TakeHold(piece).Carry(new(0, 4)).LetGo();
            Do("wait 0.5");
            Assert.Equal("tray", HolderOf(piece));
        }
        IsFurnishing = false;
        Assert.Equal(("gone", "floor"), (HolderOf(fridge), HolderOf(apple)));
        Assert.True(apple.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);
    }

    void ThrowAway(ITazuUnit piece)
    {
        IsFurnishing = true;
        var finger = new Finger(World).TakeHold(piece);
        Do("wait 0.5");
        var bin = ((UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!).img_delete.Node;
        finger.Move(GameCore.Modules.GuiModule.UICamera.WorldToScreen(bin.Position));
        Do("wait 0.5");
        finger.LetGo();
        Do("wait 1.5");
        IsFurnishing = false;
    }

    [Fact]
    public void A_toy_that_is_tapped_in_the_claw_machine_can_be_taken_from_its_chute_that_day()
    {
        Put(Claw, OnFloor);
        var toy = Thing("prize_star");
        var start = Place(toy);
        new Finger(World).Press(OnScreen(new(start + new Vector2(0, 0.4f), 0))).LetGo();
        Do("wait 1");
        Assert.True(Place(toy).Y < start.Y - 0.5f);
        Reenter();
        toy = Thing("prize_star");
        Assert.Equal(start, Place(toy));
        new Finger(World).Press(OnScreen(new(start + new Vector2(0, 0.4f), 0))).LetGo();
        Do("wait 1");
        new Finger(World).TakeHold(toy).Carry(new(Place(Thing("claw_machine")).X + 3, -4)).LetGo();
        Do("wait 1");
        Assert.NotEqual("claw_machine", HolderOf(toy));
    }

    [Fact]
    public void Food_that_was_let_go_over_the_claw_machine_can_be_won_too()
    {
        var claw = Put(Claw, OnFloor);
        var apple = LetGoAt(Place(Thing("prize_star")) + new Vector2(0.3f, 0.6f), Apple);
        Assert.Equal("claw_machine", HolderOf(apple));
        var inside = Place(apple);
        new Finger(World).Press(OnScreen(new(inside + new Vector2(0, 0.3f), 0))).LetGo();
        Do("wait 1");
        Assert.True(Place(apple).Y < inside.Y - 0.5f);
    }

    [Fact]
    public void What_lies_on_a_tray_in_a_shut_fridge_stays_there()
    {
        var fridge = Put(Fridge, OnFloor);
        TapOn(View(fridge).Find("f/1/off")!);
        var shelf = MiddleOf(View(fridge).Find("droparea")!);
        var tray = LetGoAt(shelf, Tray);
        var apple = LetGoAt(Place(tray) + new Vector2(0, 0.5f), Apple);
        Assert.Equal(("strawberry_fridge", tray.TazuUnitCfg.unitName), (HolderOf(tray), HolderOf(apple)));
        var dragger = apple.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!;
        Assert.True(dragger.CanBeDragged);

        TapOn(View(fridge).Find("f/1/on")!);
        Assert.False(dragger.CanBeDragged);
    }

    [Fact]
    public void A_clock_says_the_time_while_its_door_is_shut()
    {
        var clock = Put(Clock, OnFloor);
        TapOn(View(clock).Find("clocktrigger")!);
        Assert.Contains(10027, GameCore.Modules.AudioModule.Sounding);
        TapOn(View(clock).Find("off/1")!);
        Do("wait 0.2");
        Assert.Equal((true, false, false), (IsShown(clock, "b/1/on"), IsShown(clock, "f/1"), IsShown(clock, "clocktrigger")));
    }

    [Fact]
    public void A_fountain_fills_its_own_glass_and_no_other()
    {
        var fountain = Put(Fountain, OnFloor);
        var (own, other) = (Thing("fountain_glass"), LetGoAt(OnTheFloor(3), Tumbler));
        Assert.Equal((ELiquidState.Full, ELiquidType.pineapple), HoldUnderSpout(own));
        Assert.Equal("juice_fountain", HolderOf(own));
        Assert.Equal(ELiquidState.Empty, HoldUnderSpout(other).Item1);

        (ELiquidState, ELiquidType) HoldUnderSpout(ITazuUnit glass)
        {
            var finger = new Finger(World).TakeHold(glass).Carry(MiddleOf(View(fountain).Find("areas/6")!));
            Do("wait 0.2");
            finger.LetGo();
            Do("wait 1");
            var drink = glass.GetTargetBehaviourDecorator<AbsLiquidContainer>()!;
            return (drink.liquidState, drink.curLiquidType);
        }
    }

    [Fact]
    public void A_lift_rides_while_something_stands_on_it()
    {
        var lift = Put(Lift, OnFloor);
        Do("wait 1");
        var back = View(lift).Find("back")!;
        Assert.Equal(0, back.LocalPosition.Y);
        var apple = LetGoAt(MiddleOf(View(lift).Find("droparea")!), Apple);
        var offset = View(apple).Position.Y - back.Position.Y;
        Do("wait 2");
        Assert.InRange(back.LocalPosition.Y, -1.8f, -0.5f);
        Assert.Equal(offset, View(apple).Position.Y - back.Position.Y, 0.01f);
        new Finger(World).TakeHold(apple).Carry(Place(lift) + new Vector2(3, -1)).LetGo();
        var stopped = back.LocalPosition.Y;
        Do("wait 1");
        Assert.Equal(stopped, back.LocalPosition.Y);
    }

    [Fact]
    public void A_coffee_machine_is_a_stand_for_cups()
    {
        Put(26401, OnFloor);
        var machine = LetGoAt(OnTop("strawberry_table"), Coffee);
        Assert.NotEqual("coffee_berry", HolderOf(LetGoAt(MiddleOf(View(machine).Find("droparea")!), Apple)));
        var cup = LetGoAt(MiddleOf(View(machine).Find("droparea")!), Cup);
        Assert.Equal(("coffee_berry", ELiquidState.Empty),
            (HolderOf(cup), cup.GetTargetBehaviourDecorator<AbsLiquidContainer>()!.liquidState));
    }

    [Fact]
    public void A_pot_takes_an_apple_once_its_lid_is_off()
    {
        var pot = Put(Pot, OnFloor);
        var lid = Thing("berry_pot_lid");
        var overPot = MiddleOf(View(pot).Find("droparea")!);
        var apple = LetGoAt(overPot, Apple);
        Assert.NotEqual("berry_pot", HolderOf(apple));
        Carry(lid, OnTheFloor(Place(pot).X + 4));
        Carry(apple, overPot);
        Carry(lid, overPot);
        Assert.Equal(("berry_pot", "berry_pot", false), (HolderOf(apple), HolderOf(lid), View(apple).ActiveInTree));
    }

    [Fact]
    public void Fruit_is_cut_on_its_tray_while_the_room_is_furnished()
    {
        var tray = Put(Tray, OnFloor);
        IsFurnishing = true;
        Tap("tray_strawberry");
        Assert.Equal("berry_tray", Holder("strawberry_slice"));
        Assert.True(OrderOf("border") < OrderOf("b"));

        int OrderOf(string part) => View(tray).Find(part)!.Get<Renderer>()!.Order;
    }

    [Fact]
    public void Food_rides_on_the_wheel_and_is_in_its_dish_the_next_day()
    {
        var wheel = Put(Wheel, OnFloor);
        var area = MiddleOf(View(wheel).Find("droparea")!);
        Assert.NotEqual("treat_wheel", HolderOf(LetGoAt(area, Prize)));
        var apple = LetGoAt(area + new Vector2(1, 1), Apple);
        Assert.Equal("treat_wheel", HolderOf(apple));
        var place = Place(apple);
        Do("wait 2");
        Assert.True(Vector2.Distance(place, Place(apple)) > 0.5f);
        Assert.Equal(0, View(apple).Angle, 0.1f);
        var dish = RiddenBy(apple, wheel);

        Reenter();
        (wheel, apple) = (Thing("treat_wheel"), Manager.AllUnitDict[apple.UnitIndex]);
        Assert.Equal(dish, RiddenBy(apple, wheel));
    }

    static string RiddenBy(ITazuUnit food, ITazuUnit wheel) =>
        View(wheel).Find("points")!.Children.MinBy(dish => Vector2.Distance(dish.Position.AsVector2(), Place(food)))!.Name;

    [Fact]
    public void The_pane_of_a_showcase_slides_in_play_and_stays_there()
    {
        var showcase = Put(Showcase, OnWall);
        var apple = LetGoAt(Place(showcase) + new Vector2(1.5f, 0.5f), Apple);
        Assert.True(apple.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);
        var behind = LetGoAt(Place(showcase) + new Vector2(-1.5f, 0.5f), Apple);
        Assert.False(behind.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);
        var pane = View(showcase).Find("cover")!;
        var finger = new Finger(World).Press(OnScreen(new(MiddleOf(pane), 0)));
        for (var i = 0; i < 20; i++) finger.Move(finger.Place + new Vector2(10, 0));
        finger.LetGo();
        Assert.Equal(2, pane.LocalPosition.X, 0.1f);
        Assert.False(apple.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);
        var place = Place(showcase);
        Reenter();
        showcase = Thing("big_top_showcase");
        Assert.Equal((2, place), (MathF.Round(View(showcase).Find("cover")!.LocalPosition.X, 1), Place(showcase)));
    }
}
