using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Tests;

/// <summary>The creator's lists and colours, and what they do to the figure.</summary>
public class CreatorPanelTests : CreatorTest
{
    static int[] MarkedParts => [.. Window!.Details.Where(cell => cell.tg_detail.IsOn).Select(cell => cell.detailid)];

    static int[] MarkedColours => [.. Window!.Colors.Where(cell => cell.tg_color.IsOn).Select(cell => cell.bannerColorId)];

    void Begin(string screen = "1920 1080")
    {
        Do($"screen {screen}");
        Do("creator");
        Open(0);
    }

    [Theory]
    [InlineData("1920 1080")]
    [InlineData("1440 1080")]
    [InlineData("2520 1080")]
    public void Every_list_can_be_reached_and_a_tap_changes_the_figure_at_once(string screen)
    {
        Begin(screen);
        foreach (var list in Enum.GetValues<EBannerDetailType>().Except([EBannerDetailType.Figure]))
        {
            ShowList(list);
            var hasColours = (int)list is 3 or 4 or 5 or 7 or 8;
            Assert.Equal(hasColours, Window!.Colors[0].Obj.ActiveInTree);
            var part = Window.Details.Last(cell => !cell.tg_detail.IsOn && new Finder(World).Spot(cell.Obj) != null);
            AssertChanges(part);
            if (hasColours) AssertChanges(Window.Colors.Last(cell => !cell.tg_color.IsOn && new Finder(World).Spot(cell.Obj) != null));
            Assert.Equal([part.detailid], MarkedParts);
        }

        void AssertChanges(PanelCell cell)
        {
            var before = Looks(Figure);
            Tap(cell.Obj, thenWait: 0);
            Assert.NotEqual(before, Looks(Figure));
        }
    }

    [Theory]
    [InlineData("1 2", "2")]
    [InlineData("0 3", "3")]
    [InlineData("2 1 2", "2")]
    [InlineData("1 1", "1")]    // a double tap opens, and doesn't shut again
    [InlineData("0 0", "")]
    public void Of_tabs_that_are_tapped_one_right_after_another_the_last_one_is_open(string taps, string open)
    {
        Begin();
        foreach (var tab in taps.Split(' ')) Tap(Window!.AllBannerGroups[int.Parse(tab)].Obj.Find("btn")!, thenWait: 0.1f);
        Wait(1);
        Assert.Equal(open, string.Join(' ', Window!.AllBannerGroups.Where(group => group.GroupState).Select(group => group.groupInd)));
        foreach (var group in Window.AllBannerGroups)
            Assert.Equal(group.GroupState ? 1 : 0, group.Obj.Find("list")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void From_the_tap_on_a_tab_until_a_list_is_chosen_its_buttons_hop_and_the_old_list_stays_usable()
    {
        Begin();
        ShowList(EBannerDetailType.Hair);
        Assert.False(Hop(1));
        Tap(Window!.AllBannerGroups[2].Obj.Find("btn")!, thenWait: 0.5f);
        Assert.True(Hop(2));
        var other = Window.Details.First(cell => cell.detailid != PartOf(EBaseBannerType.Hair));
        Tap(other.Obj);
        Assert.Equal(other.detailid, PartOf(EBaseBannerType.Hair));
        Tap(Window.AllBannerGroups[2].CurBtns[0].subbtnBehaviour.AllBanners[0].Obj, thenWait: 0.5f);
        Assert.False(Hop(2));

        bool Hop(int group)
        {
            var button = Window!.AllBannerGroups[group].CurBtns[0].subbtnBehaviour.AllBanners[0].Obj.Find("toggle")!;
            var heights = new HashSet<float>();
            for (var i = 0; i < 20; i++)
            {
                heights.Add(button.LocalPosition.Y);
                Wait(0.1f);
            }
            return heights.Count > 1;
        }
    }

    [Fact]
    public void A_tap_that_slips_a_little_still_chooses()
    {
        Begin();
        ShowList(EBannerDetailType.Beard);
        var cell = Window!.Details[^1];
        new Finger(World).Press(SpotOf(cell.Obj)).Move(SpotOf(cell.Obj) + new Vector2(20, 15)).LetGo();
        Assert.Equal(cell.detailid, PartOf(EBaseBannerType.Beard));
    }

    [Fact]
    public void The_die_dresses_everybody_takes_the_extras_off_and_the_marks_follow()
    {
        Begin();
        foreach (var extra in (int[])[8001, 9001, 20001, 17001, 19001]) Choose(extra);
        Back();
        Open(0);
        ShowList(EBannerDetailType.Hair);
        var withLimb = 0;
        for (var i = 0; i < 60; i++)
        {
            ThrowDie();
            var figure = PartOf(EBaseBannerType.Figure);
            Assert.All(RoleEdit.RequiresTypes, type => Assert.True(AbsSubBtnsBehaviour.CheckDetailValid(PartOf(type), figure)));
            Assert.All(RoleEdit.ExceptTypes, type => Assert.Equal(0, PartOf(type)));
            var hasLimb = PartOf(EBaseBannerType.Limb) != 0;
            Assert.Equal(hasLimb ? 3 : 2, Worn(Figure).Length);
            Assert.Null(Figure.Head.Slot("lianhuawen")!.Display ?? Figure.Head.Slot("wrinkle")!.Display);
            var hair = Centred.roleEdit.ChoiceOf(EBaseBannerType.Hair)!;
            Assert.InRange(hair.val1, 3001, 3020);
            Assert.Equal([hair.val1, hair.val2], [.. MarkedParts, .. MarkedColours]);
            if (hasLimb) withLimb++;
        }
        Assert.InRange(withLimb, 15, 45);
    }

    [Fact]
    public void The_die_draws_from_all_clothes_that_fit_also_from_those_that_a_pass_gives()
    {
        Begin();
        var clothes = Window!.AllBannerGroups[2].CurBtns[0].subbtnBehaviour;
        var drawn = Enumerable.Range(0, 10_000).Select(_ => clothes.GenRandomRoleData(Child).val1).Distinct().Order();
        var lists = Enumerable.Range(clothes.IdRange.key, clothes.IdRange.value - clothes.IdRange.key + 1);
        Assert.Equal(lists.SelectMany(list => AbsSubBtnsBehaviour.GetAllDetails(list, Child)).Select(row => row.id).Order(), drawn);
    }

    [Fact]
    public void A_hat_and_an_ornament_take_turns_and_the_reset_cell_takes_off_only_its_own_part()
    {
        Begin();
        var bare = Looks(Figure);
        Choose(17001);
        Choose(18001);
        Assert.Equal((0, 18001, 3), (PartOf(EBaseBannerType.Hat), PartOf(EBaseBannerType.HeadDeco), Worn(Figure).Length));
        TakeOff(EBannerDetailType.Hat);
        Assert.Equal((18001, 3), (PartOf(EBaseBannerType.HeadDeco), Worn(Figure).Length));
        TakeOff(EBannerDetailType.HeadDeco);
        Assert.Equal(bare, Looks(Figure));
    }

    [Fact]
    public void Hair_is_tucked_under_a_hat_and_hidden_by_a_wig_but_whole_while_it_is_chosen()
    {
        const int Afro = 3003, Cap = 17001, Wig = 19013;
        Begin();
        Choose(Afro);
        var whole = Seen(ERoleWearType.Hair);
        Choose(Cap);
        Assert.Equal(2, Seen(ERoleWearType.Hair).Except(whole).Count());
        Choose(Wig);
        Assert.Empty(Seen(ERoleWearType.Hair));

        Choose(Afro + 1);
        Choose(Afro);
        Assert.Equal(whole, Seen(ERoleWearType.Hair));
        Assert.Empty(Seen(ERoleWearType.Head));
        Back();
        Assert.Empty(Seen(ERoleWearType.Hair));
        Assert.NotEmpty(Seen(ERoleWearType.Head));

        Open(0);
        TakeOff(EBannerDetailType.Hat);
        TakeOff((EBannerDetailType)(Wig / 1000));
        Assert.Equal(whole, Seen(ERoleWearType.Hair));

        static Box[] Seen(ERoleWearType type) =>
        [
            .. Figure.RoleWears[type].UnitView.TrsTazu.GetAllBelow<Sprite>(inactiveToo: true)
                .Where(sprite => sprite is { Enabled: true, Node.ActiveInTree: true, Picture: not null })
                .Select(sprite => sprite.Picture!.Place),
        ];
    }

    [Fact]
    public void What_is_not_made_for_the_other_figure_is_neither_kept_nor_offered()
    {
        Begin();
        var rows = DataManager.Instance.p_tazuBannerDetail!.Dict;
        foreach (var row in ((int[])[13001, 17001]).Select(part => rows[part]))
        {
            rows[row.id] = new tazuBannerDetailItem
            {
                id = row.id,
                bannerDetailType = row.bannerDetailType,
                relatedIntVal = row.relatedIntVal,
                figureValidation = Child,
            };
        }
        foreach (var part in (int[])[13001, 17001, 3005, 19001, GrownUp]) Choose(part);

        var template = new TazuRolesManager.RoleGenData(0, DataManager.Instance.GetCreatedRoleDataItemByID(GrownUp)!.defCreatedData);
        var clothes = template.CreatedData[(int)EBaseBannerType.Clothes].val1;
        EBaseBannerType[] banners = [EBaseBannerType.Clothes, EBaseBannerType.Hat, EBaseBannerType.Hair, EBaseBannerType.Decorate];
        Assert.Equal([clothes, 0, 3005, 19001], banners.Select(PartOf));
        Assert.Equal(3, Worn(Figure).Length);
        Assert.Contains(rows[clothes].relatedIntVal, Worn(Figure));
        ShowList(EBannerDetailType.Dress_Clothes);
        Assert.Equal(13002, Window!.Details[0].detailid);
    }

    [Fact]
    public void A_list_without_parts_is_just_empty()
    {
        Begin();
        var rows = DataManager.Instance.p_tazuBannerDetail!.Dict;
        foreach (var part in rows.Keys.Where(id => id / 1000 == (int)EBannerDetailType.Royal_Clothes).ToList()) rows.Remove(part);
        ShowList(EBannerDetailType.Royal_Clothes);
        Assert.Empty(Window!.Details);
        Choose(13001);
        Assert.Equal(13001, PartOf(EBaseBannerType.Clothes));
    }

    [Fact]
    public void A_tick_that_nobody_touches_allocates_nothing()
    {
        Begin();
        ShowList(EBannerDetailType.Hair);
        Wait(3);
        Assert.Equal(0, Allocations.LeastOf(World.Tick));
    }

    [Fact]
    public void A_second_tap_takes_a_tattoo_off_and_leaves_the_skin()
    {
        Begin();
        Dye(105);
        Dye(151);
        Dye(152);
        Assert.Equal([105, 152], MarkedColours);
        Assert.Equal(152, Centred.roleEdit.ChoiceOf(EBaseBannerType.Figure)!.val3);
        Dye(152);
        Dye(105);
        Assert.Equal([105], MarkedColours);
        var body = Centred.roleEdit.ChoiceOf(EBaseBannerType.Figure)!;
        Assert.Equal((Child, 105, 0), (body.val1, body.val2, body.val3));
    }

    [Fact]
    public void Nothing_of_one_character_rubs_off_on_another()
    {
        Begin();
        Choose(9001);
        Back();
        Open(1);
        Dye(107);
        Choose(9002);
        Choose(8001);
        Back();
        Leave();
        Do("creator");
        var (first, second) = (Looks(Figure), Window!.AllRoles[1].roleEdit.HumanIns!);
        var seconds = Looks(second);

        Open(0);
        ShowList(EBannerDetailType.Beard);
        Dye(802);
        Assert.Equal(first, Looks(Figure));
        TakeOff(EBannerDetailType.Tatoo);
        Assert.Null(Figure.Head.Slot("lianhuawen")!.Display);
        Assert.Equal(seconds, Looks(second));

        Back();
        Open(1);
        Assert.Equal([Child, 107], [.. MarkedParts, .. MarkedColours]);
        TakeOff(EBannerDetailType.Tatoo);    // the button that was chosen last for the other one
        Assert.Null(second.Head.Slot("lianhuawen")!.Display);
    }

    [Fact]
    public void Cells_that_the_window_marks_by_itself_are_silent()
    {
        const int List = 2302, Choice = 2308;
        Begin();
        Wait(1);
        Do("list 3");
        Wait(1);
        ShowList(EBannerDetailType.Eye);
        Assert.Equal([List], Sounds.Intersect([List, Choice]));
        Dye(503);
        Assert.Contains(Choice, Sounds);
    }

    [Theory]
    [InlineData("2024-01-03", "", new int[0])]
    [InlineData("2024-01-04", "", new[] { 11052, 11055, 17096, 17099 })]
    [InlineData("2025-01-01", "christmas2023free", new[] { 11052, 17096 })]
    [InlineData("2025-01-01", "christmas2023", new[] { 11055, 17099 })]
    public void Christmas_parts_are_offered_in_their_open_year_or_once_they_are_won(string day, string won, int[] offered)
    {
        World.Clock.Calendar = () => DateTime.Parse(day, null);
        if (won != "") World.Preferences.Set(won, 1);
        Assert.Equal(offered, ((int[])[11052, 11055, 17096, 17099]).Where(part => !ChristmasParts.IsLocked(part)));
    }

    [Fact]
    public void Whatever_a_toddler_taps_the_people_in_the_room_look_like_their_figures()
    {
        Do("creator");
        var chance = TestRun.NewRandom();
        for (var visit = 0; visit < 3; visit++)
        {
            for (var slot = 0; slot < 2; slot++)
            {
                Open(slot);
                for (var tap = 0; tap < 300; tap++)
                {
                    var isInTopRow = chance.Next(3) == 0;
                    Do($"tap {chance.Next(200, 1920)} {(isInTopRow ? 85 : chance.Next(160, 1080))}");
                }
                Back();
            }
            string[] figures = [.. Window!.AllRoles.Take(2).Select(slot => Looks(slot.roleEdit.HumanIns!))];
            Leave();
            Assert.Equal(figures, People.Select(Looks));
            if (visit == 1) Reopen();
            Do("creator");
            Assert.Equal(figures, People.Select(Looks));
            Assert.Equal(figures, Window.AllRoles.Take(2).Select(slot => Looks(slot.roleEdit.HumanIns!)));
        }
    }
}
