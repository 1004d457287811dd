using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Tests;

/// <summary>An afternoon at the post office: presents are wrapped, given and opened, and robots see to paper and scraps.</summary>
public class PostOfficeTests : MealTest
{
    const int Office = 30, Downstairs = 40;

    public PostOfficeTests() => Enter(Office);

    /// <summary>The floor of this room lies lower than elsewhere.</summary>
    static Vector2 OnTheRug(float x) => new(x, -8.2f);

    static TazuHolderPackGift Table => The<TazuHolderPackGift>("table");

    /// <summary>The boxes that were wrapped here, oldest first.</summary>
    static List<ITazuUnit> Gifts => [.. From(gift => gift.tazuunitId)];

    static List<ITazuUnit> Scraps => [.. From(gift => gift.rubbishUnitId)];

    static IEnumerable<ITazuUnit> From(Func<Data.giftTemplateItem, int> unit)
    {
        var rows = Enumerable.Range(101, 6).Select(id => unit(Data.DataManager.Instance.GetGiftTemplateItemByID(id)!)).ToHashSet();
        return Manager.CurScene!.SceneUnitDict.Values
            .Where(thing => rows.Contains(thing.TazuUnitCfg.id)).OrderBy(thing => thing.UnitIndex.InsId);
    }

    static string? Inside(ITazuUnit gift) =>
        Manager.AllUnitDict.GetValueOrDefault(gift.GetTargetBehaviourDecorator<TazuRollbackGenGift>()!.OriginItem)?.TazuUnitCfg.unitName;

    static string? HolderOf(ITazuUnit thing) => thing.Holder()?.TazuUnitCfg.unitName;

    ITazuUnit Wrap(string thing)
    {
        Carry(thing, OnTop("table"));
        return Gifts[^1];
    }

    void Open(ITazuUnit gift)
    {
        GoTo(gift.Place().X);
        new Finger(World).TakeHold(gift).LetGo();
        Do("wait 1");
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Office);
    }

    [Theory]
    [InlineData("reel"), InlineData("stamp")]
    public void What_is_let_go_on_the_big_tape_wheel_or_the_tables_front_is_wrapped(string part)
    {
        Carry("teddy", NodeOf("table", part).Position.AsVector2());
        Assert.Equal(("table", "teddy"), (HolderOf(Gifts.Single()), Inside(Gifts.Single())));
    }

    [Fact]
    public void A_wrapped_teddy_is_given_to_a_friend_who_unwraps_it()
    {
        var gift = Wrap("teddy");
        Assert.Equal(("box_strawberry", "table", "teddy"), (gift.TazuUnitCfg.unitName, HolderOf(gift), Inside(gift)));

        var friend = BringFriendTo(OnTheRug(4));
        Carry(gift, Part(friend, EBodyColliderType.RightHand));
        Assert.Equal(friend, HolderOf(gift));

        ComeBackTomorrow();
        gift = Assert.Single(Gifts);
        Assert.Equal((friend, "teddy"), (HolderOf(gift), Inside(gift)));

        Open(gift);
        Assert.Empty(Gifts);
        Assert.Equal(friend, Holder("teddy"));
    }

    [Fact]
    public void A_grown_up_behind_the_counter_sits_below_the_toys_in_the_pigeonholes()
    {
        var clerk = BringFriendTo(SeatOf("right_chair"), "samira", tab: "people");
        Assert.Equal("right_chair", Holder(clerk));
        foreach (var toy in (string[])["sausage_dog", "duck_on_wheels"])
        {
            var middle = Thing(toy).GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Center;
            Assert.Equal(toy, Manager.UnitsAt(middle)[0].TazuUnitCfg.unitName);
        }
    }

    [Fact]
    public void Two_friends_stand_before_the_mother()
    {
        var mat = OnTop("mothers_mat");
        string[] friends = [BringFriendTo(mat, "hana", tab: "people"), BringFriendTo(mat, "otis", tab: "people")];
        Assert.All(friends, friend => Assert.Equal("mothers_mat", Holder(friend)));
    }

    [Theory]
    [InlineData(true, "petbed")]
    [InlineData(false, "ground")]
    public void Whoever_was_wrapped_with_a_bed_comes_back_when_it_is_unwrapped_or_thrown_away(bool isUnwrapped, string holder)
    {
        const int PetBed = 40130;
        var bed = TazuInteractUtils.Instance.GenerateSceneUnit(PetBed, Manager.CurScene!)!;
        Drop(bed, OnTheRug(4));
        var friend = BringFriendTo(bed.Place());
        Drop(bed, OnTop("table"));
        Assert.Equal(("petbed", "petbed", false), (Inside(Gifts[^1]), Holder(friend), Thing(friend).UnitView.TrsTazu.ActiveInTree));

        ComeBackTomorrow();
        if (isUnwrapped) Open(Gifts[^1]);
        else Drop(Gifts[^1], CentreOf("frogbin", "droparea"));
        Do("wait 1");
        Assert.Equal((0, holder, true), (Gifts.Count, Holder(friend), Thing(friend).UnitView.TrsTazu.ActiveInTree));
    }

    [Fact]
    public void When_all_papers_are_used_a_robot_brings_one_and_the_baby_eats_the_scraps()
    {
        string[] papers = ["box_strawberry", "box_fish", "box_stars"];
        foreach (var paper in papers)
        {
            var gift = Wrap("teddy");
            Assert.Equal(paper, gift.TazuUnitCfg.unitName);
            if (paper == papers[^1]) break;
            Open(gift);
            Assert.Equal("table", Holder("teddy"));
            Carry("teddy", OnTheRug(3));
        }

        // He is on his way when the window is closed, and sets out again
        Assert.Empty(Table.LeftPapers);
        ComeBackTomorrow();
        Do("wait 5");
        Assert.Single(Table.LeftPapers);

        Do("wait 60");
        Assert.Empty(Scraps);
        Assert.Equal(RobotCleanerNav_CB.StartPos.X, Thing("baby").Place().X, 0.05f);
        Assert.Single(Table.LeftPapers);
        Assert.DoesNotContain(Sounds, sound => sound is 3004 or 3005);
    }

    [Fact]
    public void Whoever_leaves_while_something_is_being_wrapped_finds_it_in_its_gift()
    {
        GoTo(Thing("teddy").Place().X);
        new Finger(World).TakeHold(Thing("teddy")).Carry(OnTop("table")).LetGo();
        ComeBackTomorrow();
        Assert.Equal(("table", "teddy"), (HolderOf(Gifts.Single()), Inside(Gifts.Single())));
        Assert.Equal(2, Table.LeftPapers.Count);
    }

    [Fact]
    public void A_gift_is_opened_at_home()
    {
        const string Rabbit = "rabbit";
        BringFriendTo(OnTheRug(4), Rabbit);
        Carry(Wrap("teddy"), Part(Rabbit, EBodyColliderType.RightHand));
        Enter(Downstairs);
        var gift = Assert.Single(Gifts);
        Assert.Equal(Rabbit, HolderOf(gift));
        Open(gift);
        Assert.Empty(Gifts);
        Assert.Equal(Rabbit, Thing("teddy", on: Rabbit).Holder()?.TazuUnitCfg.unitName);
    }

    [Fact]
    public void What_was_in_a_gift_comes_back_when_the_frog_eats_that()
    {
        var (home, gift) = (Thing("teddy").Place(), Wrap("teddy"));
        Carry(gift, OnTop("frogbin"));
        Do("wait 3");
        Assert.Empty(Gifts);
        Assert.Equal("ground", Holder("teddy"));
        Assert.Equal(home.X, Thing("teddy").Place().X, 0.05f);
    }

    [Fact]
    public void The_baby_leaves_a_scrap_that_a_child_has_picked_up()
    {
        Events.TRY_GEN_GIFT_RUBBISH.Send(101);
        while (Scraps.Count == 0) Events.TRY_GEN_GIFT_RUBBISH.Send(101);
        var first = Scraps[0];
        Do("wait 0.7");    // it has set out
        GoTo(first.Place().X);
        var finger = new Finger(World).TakeHold(first).Carry(first.Place() + Vector2.UnitY);
        Do("wait 20");
        Assert.Equal([first], Scraps);
        finger.LetGo();
        Do("wait 10");
        Assert.Empty(Scraps);
    }

    [Fact]
    public void A_thing_that_was_touched_while_the_baby_drove_is_not_drawn_into_its_neighbour()
    {
        var things = Manager.CurScene!.SceneUnitDict.Values.Where(unit => HolderOf(unit) == "ground")
            .OrderBy(thing => thing.RenderOrder.OrderMin).ToList();
        GoTo(Thing("baby").Place().X);
        new Finger(World).Touch(Thing("baby")).LetGo();
        var finger = new Finger(World).TakeHold(things[0]);
        Do("wait 5");
        finger.LetGo();
        var orders = things.Select(thing => thing.RenderOrder).OrderBy(order => order.OrderMin).ToList();
        Assert.All(orders.Zip(orders.Skip(1)), pair => Assert.True(pair.First.OrderMax < pair.Second.OrderMin));
    }

    [Fact]
    public void On_its_mat_the_baby_waves_at_a_tap()
    {
        GoTo(Thing("baby").Place().X);
        var home = Thing("baby").Place();
        new Finger(World).Touch(Thing("baby")).LetGo();
        Do("wait 0.4");
        Assert.Equal(home.X + 0.4f, Thing("baby").Place().X, 0.01f);
        Do("wait 4");
        Assert.Equal(home.X, Thing("baby").Place().X, 0.01f);
    }

    [Fact]
    public void The_paper_robot_waves_again_as_soon_as_his_hands_are_down()
    {
        const int Motor = 3005;
        GoTo(Thing("paper").Place().X);
        for (var wave = 0; wave < 2; wave++)
        {
            new Finger(World).Touch(Thing("paper")).LetGo();
            World.Tick();
            Assert.Contains(Motor, Sounds);
            while (Sounds.Contains(Motor)) World.Tick();
            World.Tick();
        }
    }
}
