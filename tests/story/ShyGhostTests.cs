using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening on the ground floor of the Halloween house: eight books, a little witch, a stone cat and a red moon.</summary>
public class ShyGhostTests : StoryTest
{
    const int GroundFloor = 33, UpperFloor = 34, Gears = 3308;

    public ShyGhostTests() => Enter(GroundFloor);

    static Node Node(string thing) => Thing(thing).UnitView.TrsTazu;

    static bool IsShown(string path) => Node(path[..path.IndexOf('/')]).Find(path[(path.IndexOf('/') + 1)..])!.Active;

    /// <summary>The books from left to right.</summary>
    static string Books => string.Join(' ', Manager.CurScene!.SceneUnitDict.Values
        .Where(unit => unit.GetTargetBehaviourDecorator<BookItem_CB>() != null)
        .OrderBy(book => book.UnitView.TrsTazu.Position.X).Select(book => book.TazuUnitCfg.unitName));

    static bool IsDoorOpen => Node("hidden_door").Find("door")!.LocalPosition.Y > 7;

    static int Witches => TazuRolesManager.Instance.AllRoleDatas.Values.SelectMany(roles => roles.AllRoles)
        .Count(role => role.RoleCfg?.name == "witch");

    void Swap(string first, string second)
    {
        Tap(first);
        Tap(second);
        Do("wait 3.5");
    }

    void PairTheBooks()
    {
        Swap("key_1", "moon_2");
        Swap("pumpkin_1", "cat_2");
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(GroundFloor);
    }

    [Fact]
    public void Whole_pictures_on_the_books_let_out_a_witch_who_comes_to_dinner()
    {
        PairTheBooks();
        Assert.Equal("moon_1 moon_2 cat_1 cat_2 key_1 key_2 pumpkin_1 pumpkin_2", Books);
        Do("wait 4");
        Assert.True(IsDoorOpen);
        Assert.Equal("nook", Holder("witch"));

        Carry("witch", Middle("chair_2"));
        Assert.Equal("chair_2", Holder("witch"));

        ComeBackTomorrow();
        Assert.True(IsDoorOpen);
        Assert.Equal(("chair_2", 1), (Holder("witch"), Witches));
        Assert.Contains(Gears, SoundsOfArrival(() => Enter(GroundFloor), seconds: 4));
        Assert.True(IsDoorOpen);

        Swap("moon_1", "cat_1");
        Do("wait 1");
        Assert.False(IsDoorOpen);
        Swap("moon_1", "cat_1");
        Do("wait 4");
        Assert.Equal((true, 1), (IsDoorOpen, Witches));
    }

    [Fact]
    public void Grandfather_eats_what_the_ghosts_have_baked()
    {
        string[] chairs = ["chair_1", "chair_2", "chair_3", "chair_4"];
        var guests = chairs.Select(chair => BringFriendTo(Middle(chair), tab: "people")).ToList();
        foreach (var food in new[] { "bat_biscuit", "pumpkin_cake", "moon_biscuit" })
        {
            var place = Thing(food).Place();
            Carry(food, Part(guests[^1], TazuRoleView.EBodyColliderType.Mouse));
            Do("wait 2");
            Assert.Equal("table", Holder(food));
            Assert.Equal(0, Vector2.Distance(place, Thing(food).Place()), 3);
        }
    }

    [Fact]
    public void The_witch_also_comes_when_the_child_leaves_while_the_cogwheels_turn()
    {
        PairTheBooks();
        Assert.Equal(0, Witches);
        ComeBackTomorrow();
        Assert.Equal((true, 1, "nook"), (IsDoorOpen, Witches, Holder("witch")));
    }

    [Fact]
    public void Books_that_were_left_in_mid_air_stand_on_their_board_and_can_be_moved_again()
    {
        var before = Books;
        Tap("moon_1");
        Tap("key_1");
        Enter(UpperFloor);
        Enter(GroundFloor);
        Assert.Equal(before, Books);
        Swap("moon_1", "key_1");
        Assert.StartsWith("key_1 moon_1", Books);
    }

    [Fact]
    public void The_door_follows_the_books_that_change_while_it_opens()
    {
        PairTheBooks();
        Send(Events.BOOK_HIDDEN_DOOR, false);
        Do("wait 7");
        Assert.False(IsDoorOpen);
        Send(Events.BOOK_HIDDEN_DOOR, true);
        Send(Events.BOOK_HIDDEN_DOOR, false);
        Send(Events.BOOK_HIDDEN_DOOR, true);
        Do("wait 7");
        Assert.True(IsDoorOpen);

        static void Send(GameEvent<bool> what, bool payload) => what.Send(payload);
    }

    [Fact]
    public void The_ear_brings_the_stone_cat_who_turns_the_moon_red()
    {
        Tap("statue_piece");
        Do("wait 3");
        Assert.True(IsShown("statue/cat"));
        Tap("statue");
        Assert.False(IsShown("wolf/big"));    // not by day

        TapSky("sun");
        Tap("statue");
        ExpectRedMoon(true);

        ComeBackTomorrow();
        ExpectRedMoon(true);
        Assert.DoesNotContain(Manager.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "statue_piece");
        Tap("statue");
        ExpectRedMoon(false);
        Tap("statue");

        TapSky("blood");
        ExpectRedMoon(false);
        Assert.True(Daytime.IsDay);
        TapSky("sun");
        Tap("statue");
        ExpectRedMoon(true);
    }

    [Fact]
    public void A_red_moon_is_over_when_day_has_come_in_another_room()
    {
        Tap("statue_piece");
        Do("wait 3");
        TapSky("sun");
        Tap("statue");
        Enter(UpperFloor);
        Events.UPDATE_DAYTIME_STATE.Send(Daytime.Day);
        Enter(GroundFloor);
        TapSky("sun");
        ExpectRedMoon(false);
        ComeBackTomorrow();
        ExpectRedMoon(false);
    }

    void TapSky(string body)
    {
        GoTo(20);
        new Finger(World).Press(OnScreen(Node("sky").Find($"root/{body}")!.Position)).LetGo();
        Do("wait 1");
    }

    static int OrderOf(string thing) => Node(thing).GetAllBelow<Sprite>().Max(sprite => sprite.Order);

    static void ExpectRedMoon(bool isRed)
    {
        var redMoon = Node("sky").Find("root/blood")!;
        Assert.Equal(isRed, redMoon.Active);
        Assert.Equal((isRed, !isRed), (IsShown("wolf/big"), IsShown("wolf/small")));
        Assert.Equal(isRed, IsShown("pumpkin_left/face"));
        Assert.InRange(redMoon.Get<Sprite>()!.Order, OrderOf("view") + 1, OrderOf("walls") - 1);
    }

    [Fact]
    public void The_stairs_take_the_child_and_a_friend_up_and_down()
    {
        Tap("stairs");
        Do("wait 8");
        Assert.Equal(UpperFloor, Manager.CurScene!.TazuSceneCfg.id);
        Enter(GroundFloor);

        var friend = BringFriendTo(Middle("stairs"));
        Do("wait 8");
        Assert.Equal(UpperFloor, Manager.CurScene!.TazuSceneCfg.id);
        Assert.Equal("stairs", Holder(friend));
    }

    [Fact]
    public void What_lies_on_the_desk_can_be_read_lit_and_carried()
    {
        Tap("hint_note");
        Assert.NotNull(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.HalloweenHint));
        Do("tap 960 200");
        Do("wait 1");
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.HalloweenHint));

        Tap("lantern");
        Assert.True(IsShown("lantern/light"));

        var friend = BringFriendTo(OnTheFloor(-12.5f));
        Carry("spell_book", Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        Assert.Equal((friend, true), (Holder("spell_book"), IsShown("spell_book/open")));
        ComeBackTomorrow();
        Assert.True(IsShown("spell_book/open"));
        Carry("hint_note", Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        Assert.Equal((friend, false), (Holder("hint_note"), IsShown("spell_book/open")));
    }

    [Fact]
    public void The_fountain_plays_again_when_its_show_is_over()
    {
        Tap("fountain");
        Assert.True(IsSpouting);
        Do("wait 13");
        Assert.False(IsSpouting);
        Tap("fountain");
        Assert.True(IsSpouting);
        Tap("fountain");
        Do("wait 1");
        Assert.False(IsSpouting);
    }

    static bool IsSpouting => Node("fountain").GetAllBelow<Particles>().Exists(jet => jet.IsPlaying);
}
