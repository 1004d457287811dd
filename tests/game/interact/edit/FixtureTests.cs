using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Friends sleep, sit and bathe in the furniture of the snail's house.</summary>
public class FixtureTests : FurnitureTest
{
    const int Bed = 26201, Shower = 26301, Pool = 26302, Toilet = 26320, Microwave = 26406, Teacup = 26451, Apple = 150041;

    static readonly Vector2 OnFloor = new(1260, 250), Bin = new(130, 980);

    static Node View(ITazuUnit unit) => unit.UnitView.TrsTazu;

    static Vector2 Place(ITazuUnit unit) => View(unit).Position.AsVector2();

    string BringFriendInto(ITazuUnit piece, float aside = 0) => BringFriendTo(Place(piece) + new Vector2(aside, 1.5f));

    void ComeBackTomorrow()
    {
        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
    }

    [Theory]
    [InlineData("curtained_bed", Bed, 1)]
    [InlineData("cloud_shower", Shower, 1)]
    [InlineData("duck_pool", Pool, 2)]
    [InlineData("duck_toilet", Toilet, 1)]
    public void Friends_come_along_and_stay_overnight_and_wait_on_the_strip_when_their_seat_is_thrown_away(string name, int row, int count)
    {
        var piece = Put(row, OnFloor);
        var friends = Enumerable.Range(0, count).Select(i => BringFriendInto(piece, aside: i * 0.5f)).ToList();
        Assert.All(friends, friend => Assert.Equal(name, Holder(friend)));
        TapDoor(piece, "on");    // draws a curtain, and doesn't shut the toilet's lid on anybody
        Do("wait 1");
        Assert.Equal(row == Toilet, DoorOf(piece, "on")?.Active ?? false);
        var seats = friends.ConvertAll(SeatOf);

        var before = Place(piece);
        IsFurnishing = true;
        Assert.Equal("border", View(piece).GetAllBelow<Sprite>().MinBy(part => part.Order)!.Node.Name);    // its outline covers nothing
        Carry(piece, before + new Vector2(-3, 0.2f));    // not behind the lamp
        IsFurnishing = false;
        Assert.InRange(Vector2.Distance(before, Place(piece)), 1, 4);
        ExpectAllInPlace();

        ComeBackTomorrow();
        piece = Thing(name);
        ExpectAllInPlace();

        IsFurnishing = true;
        GoTo(Place(piece).X);
        var finger = new Finger(World).TakeHold(piece).Move(OnFloor);
        Do("wait 0.5");    // until the bin is there
        finger.Move(Bin).LetGo();
        Do("wait 2");
        IsFurnishing = false;
        Assert.Equal("gone", HolderOf(piece));
        foreach (var friend in friends)
        {
            BringFriendTo(OnTheFloor(0), friend);
            Carry(friend, OnTheFloor(2));    // whom a curtain has held can be taken again
            Assert.Equal(("floor", 2), (Holder(friend), MathF.Round(Place(Thing(friend)).X)));
        }

        Vector2 SeatOf(string friend) => Place(Thing(friend)) - Place(piece);

        void ExpectAllInPlace()
        {
            for (var i = 0; i < count; i++)
            {
                Assert.Equal(name, Holder(friends[i]));
                Assert.InRange(Vector2.Distance(seats[i], SeatOf(friends[i])), 0, 0.02f);
            }
        }
    }

    [Fact]
    public void Nobody_is_taken_out_of_bed_through_a_drawn_curtain_or_lost_with_the_bed()
    {
        var bed = Put(Bed, OnFloor);
        var friend = BringFriendInto(bed);
        TapDoor(bed, "on");
        new Finger(World).Press(OnScreen(new(Belly(friend), 0))).Move(OnFloor).LetGo();    // the curtain opens
        Do("wait 1");
        Assert.Equal(("curtained_bed", true), (Holder(friend), DoorOf(bed, "on")!.Active));
        Carry(friend, OnTheFloor(0));
        Assert.Equal("floor", Holder(friend));

        Carry(friend, Place(bed) + new Vector2(0, 1.5f));
        TapDoor(bed, "on");
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(bed.UnitIndex);
        Do("wait 1");
        Assert.Equal(("gone", "floor"), (HolderOf(bed), Holder(friend)));
        Carry(friend, OnTheFloor(0));
        Assert.InRange(Place(Thing(friend)).X, -0.4f, 0.4f);
    }

    [Fact]
    public void Salad_is_flushed_back_to_the_suitcase_and_a_shut_toilet_takes_nobody()
    {
        GoTo(-19);
        var toilet = Put(Toilet, new(1500, 250));
        Tap("suitcase");
        var salad = Thing("salad");
        Assert.Equal("lettuce", HolderOf(salad));
        var home = Place(salad);
        new Finger(World).TakeHold(salad).Carry(Place(toilet) + new Vector2(0, 1.6f)).LetGo();
        Assert.Equal("duck_toilet", HolderOf(salad));
        Do("wait 2");
        Assert.Equal(("lettuce", home), (HolderOf(salad), Place(salad)));

        TapDoor(toilet, "on");
        Assert.Equal("floor", Holder(BringFriendInto(toilet)));
        ComeBackTomorrow();
        Assert.False(IsShown("duck_toilet", "on"));
    }

    [Theory]
    [InlineData("cloud_shower", Shower, "water")]
    [InlineData("duck_pool", Pool, "eff")]
    public void Water_runs_until_it_is_turned_off(string name, int row, string water)
    {
        var piece = Put(row, OnFloor);
        TapTrigger();
        Assert.True(IsRunning());
        TapDoor(piece, "on");
        if (row == Shower) TapTrigger();    // out of reach behind the curtain
        ComeBackTomorrow();
        piece = Thing(name);
        Assert.True(IsRunning());
        TapDoor(piece, "off");
        TapTrigger();
        Do("wait 2");
        Assert.False(IsRunning());

        bool IsRunning() => View(piece).Find(water)!.Get<Particles>()!.IsPlaying;

        void TapTrigger()
        {
            GoTo(Place(piece).X);
            new Finger(World).Press(OnScreen(new(MiddleOf(View(piece).Find("trigger")!), 0))).LetGo();
        }
    }

    [Fact]
    public void A_microwave_takes_food_while_it_is_shut_and_no_cups()
    {
        var oven = Put(Microwave, OnFloor);
        var onTop = Place(oven) + new Vector2(0, 3.5f);
        Assert.Equal("floor", HolderOf(LetGoAt(onTop, Teacup)));
        var apple = LetGoAt(onTop, Apple);
        Assert.Equal("berry_microwave", HolderOf(apple));
        TapDoor(oven, "off");    // where the apple is behind it
        Assert.Equal((true, true), (DoorOf(oven, "on")!.Active, View(apple).ActiveInTree));
    }
}
