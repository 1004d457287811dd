using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using Class = QuorrinWorld.Interact.UITazuInteract.EPeopleClass;
using StripState = QuorrinWorld.Interact.UITazuInteract.ESwitchState;

namespace QuorrinWorld.Tests;

/// <summary>The real window over a room with nothing but a floor, and four animals on its strip.</summary>
public class StripTests : PlayTest
{
    const int Room = 1, FurnishedRoom = 2, Floor = 101, FirstAnimal = 111001;

    /// <summary>Heights on the screen: on the strip, of the heads there, and in the room.</summary>
    const float Strip = 60, Heads = 250, Air = 700;

    public StripTests()
    {
        Toys.Window("ui/uitazuinteract/UITazuInteract");
        Toys.Window("ui/uitazuinteract/FurniturePanel");
        Toys.Window("ui/uiloading/UILoading");
        Toys.Window("images/ui/uitazuinteract/edit/Jiajuban_26");
        Toys.Window("images/ui/uitazuinteract/edit/Jiajuban_35");
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        Toys.Add(new tazuHolderBehaviourItem { id = 2008001, holdAreaType = HoldId.Polygon, TriggerAreaId = 1, containedNum = -1 });
        Toys.Unit(Floor, "floor", new(0, -4), new(30, 2), [2008001]);
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001, holdAreaType = [HoldId.Point, HoldId.Polygon] });
        for (var i = 0; i < 4; i++) Toys.Animal(11 + i, FirstAnimal + i, $"animal{i}");
        Toys.Scene(Room, Floor);
        Toys.Draw("scenes/2", Vector2.Zero);
        Toys.Add(new tazuSceneItem
        {
            id = FurnishedRoom,
            sceneType = (int)ETazuSceneType.Edit,
            sceneTemplate = "scenes/2",
            camRange = "-10;10",
        });
        OpenRoom();
    }

    static UITazuInteract Panel => (UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!;

    /// <summary>Unit rows of those who wait on the strip, from left to right.</summary>
    static int[] Waiting => [.. Panel.AllRoles.OrderBy(PlaceOf).Select(item => item.RoleInstance!.TazuUnitCfg.id)];

    static int[] InRoom => [.. Game.CurScene!.SceneUnitDict.Values.Select(unit => unit.TazuUnitCfg.id).Where(id => id != Floor)];

    static float PlaceOf(TazuRoleItem item) => GameCore.Modules.GuiModule.UICamera.WorldToScreen(item.Obj!.Position).X;

    void OpenRoom()
    {
        Open();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.TazuInteract);
        Enter(Room);
        CallStrip();
    }

    void CallStrip()
    {
        Panel.SwitchState = StripState.On;
        Ticks(45);
        Assert.True(Panel.IsReady);
    }

    Finger Touch(int place, int finger = 0) => Finger(finger).Press(new(PlaceOf(Panel.AllRoles.OrderBy(PlaceOf).ElementAt(place)), Heads));

    /// <summary>Takes a character from the strip up into the room, and holds it there.</summary>
    Finger Pull(int place, int finger = 0)
    {
        var hand = Touch(place, finger);
        return hand.Move(hand.Place + new Vector2(0, 100)).Move(new(900, Air));
    }

    [Fact]
    public void A_character_is_pulled_into_the_room_and_dropped_on_the_strip_again()
    {
        var before = Waiting;
        Pull(1, finger: 3).LetGo();
        Ticks(60);
        Assert.Equal([before[1]], InRoom);
        Assert.Equal([before[0], before[2], before[3]], Waiting);
        var foot = Unit(before[1]).TrsDropRoot.Position.Y;
        Assert.InRange(foot, -5, -3);    // it has found the floor, though another finger may have touched it last

        Finger().Press(OnScreen(PlaceOf(Unit(before[1])) + new Vector2(0, 1.3f))).Move(new(900, 500)).Move(new(10, Strip)).LetGo();
        Ticks(20);
        Assert.Empty(InRoom);
        Assert.Equal([before[0], before[1], before[2], before[3]], Waiting);    // nobody gets before the first
    }

    [Theory]
    [InlineData(100, 60, true)]
    [InlineData(-100, 60, true)]
    [InlineData(0, 30, true)]
    [InlineData(100, 50, false)]
    [InlineData(-100, 40, false)]
    [InlineData(30, -60, false)]
    public void Only_a_drag_that_begins_upwards_takes_a_character_along(float x, float y, bool isTaken)
    {
        var finger = Touch(1);
        finger.Move(finger.Place + new Vector2(x, y)).Move(new(900, Air));
        Assert.Equal(isTaken ? 3 : 4, Waiting.Length);
        finger.LetGo();
        Assert.Equal(isTaken ? 1 : 0, InRoom.Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_character_that_is_put_back_while_it_moves_stands_straight(bool isFromRoom)
    {
        var friend = Panel.AllRoles.MinBy(PlaceOf)!.RoleInstance!;
        var limbs = friend.UnitView.TrsTazu.Subtree().Where(node => node.Name.Contains("arm") || node.Name.Contains("leg")).ToArray();
        float[] Angles() => [.. limbs.Select(limb => MathF.Round(limb.LocalAngle, 1))];
        var straight = Angles();

        var finger = Pull(0);
        if (isFromRoom)
        {
            finger.LetGo();
            Ticks(90);
            finger = Finger().Press(OnScreen(PlaceOf(friend) + new Vector2(0, 1.3f))).Move(new(900, 500));
        }
        for (var x = 700; x < 1300; x += 40) finger.Move(new(x, Strip));
        Assert.NotEqual(straight, Angles());
        finger.LetGo();
        Ticks(3);
        Assert.Equal(4, Waiting.Length);
        Assert.Equal(straight, Angles());
    }

    [Theory]
    [InlineData(700, 4)]
    [InlineData(1900, 3)]
    public void A_character_that_came_from_the_room_is_put_back_only_over_the_row_of_cells(float x, int waiting)
    {
        Pull(0).LetGo();
        Ticks(90);
        var friend = InRoom[0];
        Finger().Press(OnScreen(PlaceOf(Unit(friend)) + new Vector2(0, 1.3f))).Move(new(900, 500)).Move(new(1900, Strip)).LetGo();
        Ticks(20);

        Pull(Array.IndexOf(Waiting, friend)).Move(new(x, Strip)).LetGo();
        Assert.Equal(waiting, Waiting.Length);
    }

    [Fact]
    public void All_three_tabs_are_there_also_those_of_nobody()
    {
        foreach (var (tab, shown) in new[] { ("nieren", Class.Nieren), ("people", Class.People), ("animal", Class.Animal) })
        {
            TapTab(tab);
            Ticks(10);
            Assert.Equal(shown, Panel.PeopleState);
        }
    }

    void TapTab(string tab)
    {
        var card = Panel.Node.Find("b/" + tab)!.GetBelow<Image>()!.Node.Get<RectTransform>()!;
        var top = card.Node.PointToWorld(new Vector2(card.Rect.Center.X, card.Rect.Max.Y - 20));
        Finger().Press(GameCore.Modules.GuiModule.UICamera.WorldToScreen(new(top, 0))).LetGo();
    }

    [Fact]
    public void A_carried_character_lands_when_the_focus_is_lost()
    {
        var finger = Pull(0);
        World.LoseFocus();
        Assert.Single(InRoom);
        finger.Move(new(700, Strip)).LetGo();
        Assert.Equal(3, Waiting.Length);
    }

    [Fact]
    public void Hiding_the_strip_slides_it_down_once()
    {
        var times = 0;
        Panel.RoleSwitchOffComplete += () => times++;
        for (var i = 0; i < 2; i++)
        {
            Panel.HideRolePanel();
            Ticks(45);
        }
        Assert.Equal((1, StripState.Off, 0f), (times, Panel.switchState, Game.MoveOffset));
    }

    [Fact]
    public void Two_new_pieces_of_furniture_in_a_row_leave_the_window_taking_touches()
    {
        Enter(FurnishedRoom);
        Panel.BtnEditHandle(null);
        Ticks(120);
        Send(Events.EDIT_FURNITURE_ON_GENERATED, default);
        Ticks(5);
        Assert.False(Panel.Node.Get<CanvasGroup>()!.TakesTouches);
        Send(Events.EDIT_FURNITURE_ON_GENERATED, default);
        Ticks(60);
        Assert.True(Panel.Node.Get<CanvasGroup>()!.TakesTouches);
    }

    [Fact]
    public void One_finger_carries_while_another_scrolls()
    {
        var carries = Pull(0);
        var scrolls = Pull(1, finger: 1);
        Assert.Equal(3, Waiting.Length);
        scrolls.LetGo();
        Panel.SwitchState = StripState.Off;
        Ticks(3);
        carries.Move(new(700, Air)).LetGo();    // while the strip is on its way down
        Assert.Single(InRoom);

        Ticks(45);
        CallStrip();
        Pull(0).LetGo();
        Assert.Equal(2, InRoom.Length);
    }

    [Fact]
    public void Two_who_come_back_at_once_both_find_their_place()
    {
        Pull(0).LetGo();
        Ticks(60);
        var carries = Pull(0, finger: 1);
        Finger().Press(OnScreen(PlaceOf(Unit(InRoom[0])) + new Vector2(0, 1.3f))).Move(new(900, 500)).Move(new(1000, Strip)).LetGo();
        carries.Move(new(1200, Strip)).LetGo();
        Ticks(20);
        Assert.Equal(4, Waiting.Distinct().Count());
        Assert.Equal(4, Panel.rts_tmpContent.Node.Parent!.GetAllBelow<UUIEventMultListener>().Count);    // no cell is left over
    }

    [Fact]
    public void The_strip_goes_after_ten_seconds_in_which_nobody_touches_it()
    {
        Ticks(9 * 60);
        var finger = Touch(0);
        Ticks(5 * 60);
        finger.LetGo();
        Ticks(9 * 60);
        Assert.True(Panel.IsReady);
        Ticks(2 * 60);
        Assert.Equal((StripState.Off, false, 0f), (Panel.switchState, Panel.ifSwitchAnimPlaying, Game.MoveOffset));
    }

    [Theory]
    [InlineData("a tap on a tab")]
    [InlineData("a pull between two friends")]
    [InlineData("a friend in the hand")]
    public void The_strip_stays_while_a_child_uses_it(string how)
    {
        Pull(0).LetGo();
        Ticks(8 * 60);
        var finger = Finger();
        if (how == "a tap on a tab") TapTab("animal");
        else if (how == "a friend in the hand") finger.Press(OnScreen(PlaceOf(Unit(InRoom[0])) + new Vector2(0, 1.3f))).Move(new(900, 500));
        else
        {
            var gap = (PlaceOf(Panel.AllRoles[0]) + PlaceOf(Panel.AllRoles[1])) / 2;
            finger.Press(new(gap, Strip)).Move(new(gap + 100, Strip)).LetGo();
        }
        Ticks(8 * 60);
        Assert.True(Panel.IsReady);
        finger.LetGo();
        Ticks(11 * 60);
        Assert.Equal(StripState.Off, Panel.switchState);
    }

    [Fact]
    public void On_its_way_it_doesn_t_listen()
    {
        Panel.SwitchState = StripState.Off;
        Ticks(5);
        Panel.SwitchState = StripState.On;
        Assert.Equal(StripState.Off, Panel.switchState);
        Ticks(45);
        CallStrip();
    }

    [Theory]
    [InlineData(5)]
    [InlineData(18)]
    public void A_strip_that_is_hidden_in_mid_slide_stays_down(int ticks)
    {
        Events.FORCE_RESET_ALL_PANEL.Send();
        Panel.SwitchState = StripState.On;
        Ticks(ticks);
        Events.FORCE_RESET_ALL_PANEL.Send();
        var parts = new[] { "b", "b/roles" }.Select(path => Panel.Node.Find(path)!).ToArray();
        var down = Array.ConvertAll(parts, part => part.LocalPosition);
        Ticks(45);
        Assert.Equal(down, parts.Select(part => part.LocalPosition));
        Assert.Equal(0, Game.MoveOffset);
    }

    [Theory]
    [InlineData(Strip, 4)]
    [InlineData(Air, 3)]
    public void A_character_on_a_finger_survives_a_rebuild_of_the_lists(float dropHeight, int waiting)
    {
        var finger = Pull(0);
        var friend = TazuRoleItem.CurHaulOutRole!.RoleInstance!;
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(new(TazuRolesManager.Instance.AllRoleDatas.Keys.First(), new()));
        finger.Move(new(800, dropHeight)).LetGo();
        Ticks(60);

        Assert.False(friend.UnitView.TrsTazu.IsDestroyed);
        Assert.Equal((waiting, 4 - waiting), (Waiting.Length, InRoom.Length));
        Assert.Equal(waiting, Panel.sr_roles.Node.GetAllBelow<UUIEventMultListener>().Count);    // no cell is left over
    }

    [Fact]
    public void After_a_wipe_everybody_is_there_once_and_alive()
    {
        Pull(2).LetGo();
        Leave();
        TazuInteractUtils.Instance.ClearLocalDirty();
        Enter(Room);
        CallStrip();
        Assert.Equal([FirstAnimal, FirstAnimal + 1, FirstAnimal + 2, FirstAnimal + 3], Waiting.Order());
        Assert.All(Panel.AllRoles, item => Assert.False(item.RoleInstance!.ifDisposed));
    }

    [Fact]
    public void Who_was_left_in_the_room_is_there_the_next_day_and_nobody_else()
    {
        var left = Waiting[2];
        Pull(2).LetGo();
        Ticks(90);
        Reopen();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.TazuInteract);
        Enter(Room);
        CallStrip();
        Assert.Equal([left], InRoom);
        Assert.Equal(3, Waiting.Length);
        Assert.DoesNotContain(left, Waiting);
    }

    [Fact]
    public void The_way_back_leads_to_the_map_once_and_the_room_is_kept()
    {
        Pull(2).LetGo();
        Ticks(60);
        var left = InRoom;
        var button = Panel.Node.Find("tl/btn_back")!.ToWorld.Translation;
        Tap(button);
        Tap(button);
        Ticks(5 * 60);
        Assert.Null(Game.CurScene);
        Assert.Equal((StripState.Off, 4), (Panel.switchState, Waiting.Length));
        Enter(Room);
        Assert.Equal(left, InRoom);
        Assert.Equal(3, Waiting.Length);
    }

    [Fact]
    public void Friends_are_out_of_the_way_whenever_a_room_is_furnished_also_after_it_was_left_like_that()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            Enter(FurnishedRoom);
            CallStrip();
            Pull(0).LetGo();
            var friend = Unit(InRoom[0]).UnitView.TrsTazu;
            Assert.True(friend.Active);
            ((EditTazuScene)Game.CurScene!).InEditMode = true;
            Assert.False(friend.Active);
            Leave();
        }
    }

    [Fact]
    public void Furnishing_begins_when_the_strip_has_gone_and_takes_the_way_back_off_the_screen()
    {
        Enter(FurnishedRoom);
        CallStrip();
        var back = Panel.Node.Find("tl/btn_back")!.Get<RectTransform>()!;
        var playing = back.AnchoredPosition.Y;
        Panel.BtnEditHandle(null);
        Assert.True(((EditTazuScene)Game.CurScene!).InEditMode);
        Ticks(20);
        Assert.Equal(playing, back.AnchoredPosition.Y);
        Ticks(70);
        Assert.Equal((StripState.Off, 200f), (Panel.switchState, back.AnchoredPosition.Y));
        var icon = Panel.Node.Find("tr/btns/btn_edit/img")!.image()!;
        Assert.Contains("_26", icon.Picture!.Address);

        Panel.BtnEditHandle(null);
        Ticks(60);
        Assert.Equal(playing, back.AnchoredPosition.Y);
        Assert.Contains("_35", icon.Picture!.Address);
    }
}
