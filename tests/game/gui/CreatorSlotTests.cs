using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Tests;

/// <summary>The ways into the creator, its carousel, and what is saved of the characters in it.</summary>
public class CreatorSlotTests : CreatorTest
{
    static float MiddleOfScreen => GameCore.Modules.GuiModule.UICamera.View.Center.X;

    static int OnTheStrip => Strip.AllNieren.Count(item => item is not CreateRoleItem);

    [Fact]
    public void The_strip_s_create_cell_leads_in_from_another_place_and_the_machine_from_the_room()
    {
        Enter(41);
        Do("tap btn_switch");
        Wait(1);
        Do("tap nieren");
        Tap(Strip.AllNieren[0].Obj!);
        WaitForLoading();
        Assert.Equal((23, false, 0), (Manager.CurScene!.TazuSceneCfg.id, Manager.SceneRoot.Active, Centred.index));

        Leave();
        Assert.True(Manager.SceneRoot.Active);
        Tap("machine");
        WaitForLoading();
        Assert.NotNull(Window);
    }

    [Fact]
    public void A_finger_that_has_rested_on_the_create_cell_all_the_while_does_not_open_the_creator_anew()
    {
        Enter(23);
        Do("tap btn_switch");
        Wait(1);
        Do("tap nieren");
        var resting = new Finger(World, 1).Press(SpotOf(Strip.AllNieren[0].Obj!));
        Tap(Strip.AllNieren[0].Obj!);
        WaitForLoading();
        resting.LetGo();
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading));
    }

    [Fact]
    public void A_room_that_never_gets_ready_leaves_the_child_in_the_town()
    {
        Enter(41);
        Log.RethrowFaults = false;
        new Listeners(this).On(Events.ON_SCENE_LOAD_FINISH, () => Manager.ChangeToScene(TazuInteractManager.Map));
        ForceEnter(EEnterType.UIBtn);
        WaitForLoading();
        Assert.Equal((null, UIPanelID.Map), (Window, GameCore.Modules.GuiModule.CurShowPanelID));
    }

    [Fact]
    public void The_map_s_other_button_shows_the_title_and_that_leads_back()
    {
        Enter(41);
        Do("tap tl/btn_back");
        WaitForLoading();
        Do("tap tr/btn_back");
        Wait(8);
        Assert.Equal(UIPanelID.FakeStart, GameCore.Modules.GuiModule.CurShowPanelID);
        Do("tap btn_start/start");
        Assert.Equal(UIPanelID.Map, GameCore.Modules.GuiModule.CurShowPanelID);
    }

    [Theory]
    [InlineData(1440)]
    [InlineData(2520)]
    public void A_swipe_glides_and_comes_to_rest_on_a_slot_up_to_the_last_one(int width)
    {
        Do($"screen {width} 1080");
        Do("creator");
        List<int> stops = [];
        while (stops.Count < 20 && Centred.index < MAX_ROLE_NUMBER - 1)
        {
            Do("drag 1200 500 500 500 0.2");
            Wait(4);
            Assert.Equal(MiddleOfScreen, Centred.Obj.Position.X, 0.01f);
            Assert.Same(Centred, Assert.Single(Window!.AllRoles, slot => slot.Obj.Find("light")!.Active));
            stops.Add(Centred.index);
        }
        Assert.InRange(stops[0], 3, 12);
        Assert.Equal(MAX_ROLE_NUMBER - 1, stops[^1]);
    }

    [Fact]
    public void A_slot_that_is_still_on_its_way_does_not_open_and_an_opened_one_is_not_pushed_aside()
    {
        Do("creator");
        Tap(Window!.AllRoles[1].Obj);
        Tap(Centred.Obj, thenWait: 2);
        Assert.False(Centred.HasCharacter);

        Open(1);
        var place = Centred.Obj.Position;
        Do("drag 600 600 100 600");
        Wait(2);
        Assert.Equal(place, Centred.Obj.Position);
        Back();
        Assert.Equal(MiddleOfScreen, Centred.Obj.Position.X, 0.01f);
    }

    [Fact]
    public void A_zoom_that_fails_leaves_the_back_button_working()
    {
        Do("creator");
        Log.RethrowFaults = false;
        Centred.Obj.Find("cover/role")!.Destroy();
        Window!.Node.Find("panels/panel/rbanner/Viewport/Content")!.Get<GridLayout>()!.Destroy();
        Open(0);
        Leave();
    }

    [Fact]
    public void Only_a_long_press_removes_and_never_the_one_who_is_centred_next()
    {
        Do("creator");
        Make(0);
        Make(1);
        HoldRemove(0.3f);
        var holding = new Finger(World, 1).Press(SpotOf(Window!.Node.Find("b/remove")!));
        Wait(0.3f);
        Tap(Window.AllRoles[0].Obj, thenWait: 3);
        holding.LetGo();
        Assert.Equal(2, Window.AllRoles.Count(slot => slot.HasCharacter));

        HoldRemove();
        Assert.Equal([1], Window.AllRoles.Where(slot => slot.HasCharacter).Select(slot => slot.index));
        Assert.Throws<InvalidOperationException>(() => HoldRemove());    // no button under an empty slot
    }

    [Fact]
    public void A_finger_that_slides_off_the_remove_button_removes_nobody_until_it_has_come_back_for_as_long()
    {
        Do("creator");
        Make(0);
        var button = SpotOf(Window!.Node.Find("b/remove")!);
        var finger = new Finger(World).Press(button);
        Wait(0.5f);
        finger.Move(button + new Vector2(300, 0));
        Wait(2);
        finger.Move(button);
        Wait(0.5f);
        Assert.True(Centred.HasCharacter);
        Wait(1);
        Assert.False(Centred.HasCharacter);
    }

    [Theory]
    [InlineData("taps the centred slot")]
    [InlineData("taps a neighbour")]
    [InlineData("takes over")]
    public void A_second_finger_during_a_drag_never_puts_the_remove_button_under_the_wrong_character(string second)
    {
        Do("creator");
        Make(1);
        Make(0);
        var (dragging, other) = (new Finger(World, 1).Press(new(1700, 500)).Move(new(1660, 500)), new Finger(World, 2));
        if (second == "takes over")
        {
            other.Press(new(1400, 500)).Move(new(1360, 500));
            dragging.LetGo();
            dragging = other;
        }
        else Tap(Window!.AllRoles[second == "taps a neighbour" ? 1 : 0].Obj);
        Wait(2);
        for (var step = 0; step < 30; step++) dragging.Move(dragging.Place - new Vector2(30, 0));
        Wait(1);
        Assert.Equal((HIDE_MAIN_ANIM_NAME, MOVEDOWN_ANIM_NAME), (Window!.MainState, Window.RemoveAmtState));

        dragging.LetGo();
        Wait(2);
        Assert.Equal((2, MOVEDOWN_ANIM_NAME), (Centred.index, Window.RemoveAmtState));
        Assert.Same(Centred, Assert.Single(Window.AllRoles, slot => slot.Obj.Find("light")!.Active));
    }

    [Fact]
    public void Characters_that_a_removal_has_saved_can_still_be_changed_and_removed_in_the_same_visit()
    {
        Do("creator");
        var bodies = TazuHolderRoleNew.AllRoles.Count;
        for (var slot = 0; slot < 3; slot++) Make(slot);
        HoldRemove();
        Assert.Equal((2, 2), (People.Length, OnTheStrip));

        var changed = Make(0);
        Centre(1);
        HoldRemove();
        var newcomer = Make(1);
        Leave();
        Assert.Equal([changed, newcomer], People.Select(Looks));
        Assert.Equal((0, bodies + 2), (OnTheStrip, TazuHolderRoleNew.AllRoles.Count));
        ReopenAfterPowerCut();
        Enter(23);
        Assert.Equal([changed, newcomer], People.Select(Looks));
    }

    [Fact]
    public void Changing_only_the_figure_makes_the_person_in_the_room_grow()
    {
        Do("creator");
        Open(0);
        Back();
        Leave();
        Assert.Equal(0.7f, People[0].UnitView.TrsTazu.Scale.Y, 0.01f);
        Do("creator");
        Open(0);
        var figure = Figure;
        Choose(GrownUp);
        Assert.Equal((figure, new Vector3(170)), (Figure, Figure.UnitView.TrsTazu.LocalScale));
        Back();
        Leave();
        Assert.Equal(1, People[0].UnitView.TrsTazu.Scale.Y, 0.01f);
    }

    [Fact]
    public void Closing_the_game_in_the_middle_of_making_somebody_loses_nothing()
    {
        Do("creator");
        Make(0);
        Leave();
        Do("creator");
        var changed = Make(0);
        Open(1);
        Choose(17002);
        var unfinished = Looks(Figure);
        Reopen();
        Enter(23);
        Assert.Equal([changed, unfinished], People.Select(Looks));
    }

    [Theory]
    [InlineData("zooming in", 1)]
    [InlineData("zooming out", 1)]
    [InlineData("holding remove", 1)]
    [InlineData("being removed", 0)]
    [InlineData("loading", 1)]
    public void Closing_the_game_at_an_awkward_moment_keeps_who_was_there(string moment, int left)
    {
        Do("creator");
        var made = Make(0);
        if (moment == "zooming out") Open(0);
        var touched = moment switch
        {
            "zooming in" => Centred.Obj,
            "holding remove" or "being removed" => Window!.Node.Find("b/remove")!,
            _ => Window!.Node.Find("tl/btn_back")!,
        };
        var finger = new Finger(World).Press(SpotOf(touched));
        if (touched.Name != "remove") finger.LetGo();
        Wait(moment == "being removed" ? 1.2f : 0.4f);
        Reopen();
        Enter(23);
        Assert.Equal(Enumerable.Repeat(made, left), People.Select(Looks));
    }

    [Fact]
    public void A_visit_leaves_no_unit_and_no_identity_behind()
    {
        Do("creator");
        Make(0);
        Leave();
        var before = Counts();
        Do("creator");
        Open(1);
        foreach (var part in (int[])[3003, 3004, 8001, 8002, 17001, 18001, 13001]) Choose(part);
        ThrowDie();
        Back();
        HoldRemove();
        Leave();
        Assert.Equal(before, Counts());
        Assert.All(Manager.UnitDirtyDict.Keys, insId => Assert.NotNull(Manager.UnitOf(insId)));

    }

    [Fact]
    public void A_power_cut_right_after_a_removal_leaves_nothing_of_that_person_in_the_save()
    {
        Do("creator");
        Make(0);
        Leave();
        ReopenAfterPowerCut();
        Do("creator");
        var (records, identities) = (Manager.UnitDirtyDict.Count, Counts());
        Make(1);
        HoldRemove();
        ReopenAfterPowerCut();
        Do("creator");
        Assert.Equal((records, identities), (Manager.UnitDirtyDict.Count, Counts()));
    }

    [Fact]
    public void Exchanged_hats_leave_no_identities_behind()
    {
        const int Cap = 17001, Beret = 17002;
        Do("creator");
        Make(0);
        Wear(Cap);
        var before = Counts();
        Wear(Beret);
        Wear(Cap);
        Assert.Equal(before, Counts());

        void Wear(int hat)
        {
            Do("creator");
            Open(0);
            Choose(hat);
            Back();
            Leave();
        }
    }

    static (int, int) Counts() => (Manager.AllUnitDict.Count, TazuIndex.IndexDict.Values.Sum(ofOneRow => ofOneRow.Count));
}
