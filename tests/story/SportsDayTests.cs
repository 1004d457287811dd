using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A day at the sports ground: courts that sink with everybody on them, a hoop, a ball machine and film cameras.</summary>
public class SportsDayTests : StoryTest
{
    const int SportsGround = 36;
    const string Basketball = "1", Volleyball = "2", Tennis = "3";

    public SportsDayTests() => Enter(SportsGround);

    static Vector2 OnTheCourt(float x) => new(x, -3.2f);

    /// <summary>What belongs to a court and can be seen, and the court itself.</summary>
    static string Court => string.Join(' ', Node("court").Find("ground")!.Children.Where(court => court.Active).Select(court => court.Name)
        .Concat(((string[])["hoop", "volleyball_net", "tennis_net"]).Where(name => Node(name).ActiveInTree)));

    static Node Node(string thing) => Thing(thing).UnitView.TrsTazu;

    static Vector2 Place(string thing) => Node(thing).Position.AsVector2();

    static int Balls => Manager.CurScene!.SceneUnitDict.Values.Count(unit => unit.TazuUnitCfg.unitName == "baseball");

    void Choose(string game)
    {
        GoTo(0);
        Do($"tap {game}/target");
    }

    void Throw(string ball)
    {
        GoTo(0);
        new Finger(World).TakeHold(Thing(ball)).Carry(Middle("hoop")).LetGo();
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(SportsGround);
    }

    [Fact]
    public void A_friend_rides_down_with_one_court_and_up_with_the_next()
    {
        Assert.Equal("2 volleyball_net", Court);
        var friend = BringFriendTo(OnTheCourt(-3));
        Carry("volleyball", OnTheCourt(0));
        var (friendsPlace, ballsPlace) = (Place(friend), Place("volleyball"));
        Assert.Equal(("court", "court"), (Holder(friend), Holder("volleyball")));

        Choose(Basketball);
        Do("wait 1.9");
        Assert.InRange(Place(friend).Y, -13, -9);
        Choose(Tennis);    // too early
        Do("wait 2.3");
        Assert.Equal("1 hoop", Court);
        Assert.Equal((friendsPlace, ballsPlace), (Place(friend), Place("volleyball")));

        Choose(Tennis);
        Do("wait 1");
        ComeBackTomorrow();
        Assert.Equal("3 tennis_net", Court);
        Assert.Equal((friendsPlace, ballsPlace), (Place(friend), Place("volleyball")));
        Choose(Volleyball);
        Do("wait 4.2");
        Assert.Equal("2 volleyball_net", Court);
    }

    [Fact]
    public void A_court_that_is_called_in_the_middle_of_a_change_comes_up_after_it()
    {
        var ground = Thing("court").GetTargetBehaviourDecorator<TazuHolderPlayGround>()!;
        var place = Place("tennis_net");
        ground.CurGame = 1;
        Do("wait 1");
        ground.CurGame = 3;
        Do("wait 3.2");
        Assert.Equal(("1 hoop", true), (Court, ground.ifGroundChanging()));
        Do("wait 4.2");
        Assert.Equal(("3 tennis_net", place, false), (Court, Place("tennis_net"), ground.ifGroundChanging()));
    }

    [Fact]
    public void A_mole_who_was_tapped_at_his_wheel_answers_the_next_tap_too()
    {
        var mole = Node("left_cranker").Get<Animator>()!;
        Choose(Basketball);
        Do("wait 1");
        Assert.Equal("crank", mole.State);
        Do("wait 2.5");
        TapMole();
        Do("wait 4");
        Assert.Equal("idle", mole.State);
        TapMole();
        Assert.Equal("spin", mole.State);

        void TapMole()
        {
            new Finger(World).Touch(Thing("left_cranker")).LetGo();
            Do("wait 0.1");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(2.8f)]
    [InlineData(3.5f)]
    public void What_is_put_down_while_the_court_moves_stands_on_it_or_beside_it(float seconds)
    {
        var finger = new Finger(World).TakeHold(Thing("tennis_ball")).Carry(OnTheCourt(-3));
        new Finger(World, number: 1).Press(OnScreen(Node("buttons").Find(Basketball)!.Position)).LetGo();
        Do($"wait {seconds}");
        finger.LetGo();
        Do("wait 4.5");
        Assert.Equal("1 hoop", Court);

        var place = Place("tennis_ball");
        if (Holder("tennis_ball") == "court") Assert.True(Node("court").Find("area")!.Get<TouchShape>()!.Contains(place));
        else Assert.Equal("ground_front", Holder("tennis_ball"));
        ComeBackTomorrow();
        Assert.Equal(place, Place("tennis_ball"));
    }

    [Fact]
    public void Who_is_let_go_just_behind_the_court_stands_at_its_edge()
    {
        var friend = BringFriendTo(OnTheFloor(-3));
        Carry(friend, new(-3, -1.6f));
        Assert.Equal(("court", -2.15f), (Holder(friend), Place(friend).Y));
        Assert.Equal(-3, Place(friend).X, Finger.Miss + 0.01f);
    }

    [Fact]
    public void Under_the_net_lie_only_balls()
    {
        var friend = BringFriendTo(OnTheCourt(0.3f));
        Carry("tennis_ball", OnTheCourt(0.3f));
        Assert.Equal(1.4f, Place(friend).X, 0.01f);
        Assert.InRange(Place("tennis_ball").X, -0.5f, 0.9f);
    }

    [Fact]
    public void Friends_who_are_let_go_under_the_net_stand_beside_it()
    {
        string[] friends = [.. ((string[])["hana", "otis", "bruno"]).Select(name => BringFriendTo(OnTheCourt(-0.5f), name, tab: "people"))];
        Assert.All(friends, friend => Assert.Equal("court", Holder(friend)));
        Assert.DoesNotContain(friends.Select(friend => Place(friend).X), x => x is > -0.99f and < 1.39f);
        Assert.Distinct(friends.Select(friend => MathF.Round(Place(friend).X, 1)));
    }

    [Fact]
    public void A_ball_falls_through_the_hoop_onto_the_court_even_when_the_child_leaves_meanwhile()
    {
        Choose(Basketball);
        Do("wait 4.2");
        Throw("basketball");
        Do("wait 0.1");
        Assert.Equal("hoop", Holder("basketball"));
        Assert.True(Node("basketball").GetBelow<Sprite>()!.Order < Node("hoop").Find("f")?.Get<Sprite>()?.Order);    // behind the net
        Do("wait 1.5");
        Assert.Equal("court", Holder("basketball"));
        Throw("volleyball");
        Do("wait 2");
        Assert.True(Vector2.Distance(Place("basketball"), Place("volleyball")) > 0.3f, "One ball hides the other.");

        Throw("basketball");
        Do("wait 0.1");
        Assert.Equal("hoop", Holder("basketball"));
        ComeBackTomorrow();
        var place = Place("basketball");
        Assert.Equal("court", Holder("basketball"));
        Assert.True(Node("court").Find("area")!.Get<TouchShape>()!.Contains(place));
        ComeBackTomorrow();
        Assert.Equal(("court", place), (Holder("basketball"), Place("basketball")));
    }

    [Theory]
    [InlineData(-3.5f)]
    [InlineData(-4.3f)]
    public void Whoever_is_put_on_the_mat_throws_down_a_thing_that_stays_in_reach(float height)
    {
        GoTo(20.7f);
        Carry("foam_hand", new(20.7f, height));
        Assert.Equal("jumping_mat", Holder("foam_hand"));
        Assert.Equal("jumping_mat", Holder(BringFriendTo(new(20.7f, height))));
        Carry("foam_hand", OnTheFloor(17));
        Assert.NotEqual("jumping_mat", Holder("foam_hand"));
    }

    [Fact]
    public void The_machine_shoots_a_ball_a_second_into_the_glove()
    {
        GoTo(15);
        Do("tap cannon");
        Do("tap cannon");
        Assert.Equal(1, Balls);
        Do("wait 1");
        Do("tap cannon");
        Do("wait 0.2");
        ComeBackTomorrow();    // while the second is in the air
        Assert.Equal(2, Balls);
        Assert.Equal("glove", Holder("baseball"));
        var glove = Node("glove").Find("area")!.Get<TouchShape>()!;
        Assert.All(Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.TazuUnitCfg.unitName == "baseball"),
            ball => Assert.True(glove.Contains(ball.UnitView.TrsTazu.Position.AsVector2())));
    }

    [Fact]
    public void A_film_camera_stays_within_its_fence_and_is_drawn_above_all_while_it_is_held()
    {
        GoTo(-19);
        var camera = Node("camera_floor").Find("cams/1")!;
        var fence = Node("fence").Find("area")!.Get<TouchShape>()!.Bounds;
        var body = camera.GetAllBelow<Sprite>();
        var finger = new Finger(World).Press(OnScreen(camera.Position));
        PushTo(fence.Center);
        Assert.Equal(fence.Center.X, camera.Position.X, 0.01f);
        Assert.All(body, sprite => Assert.True(sprite.Order > Manager.CurScene!.RenderOrder.OrderMax));

        PushTo(fence.Center + new Vector2(0, 4));
        Assert.Equal(fence.Max.Y, camera.Position.Y, 0.01f);
        finger.LetGo();
        Do("wait 0.1");
        Assert.All(body, sprite => Assert.True(sprite.Order < Manager.CurScene!.RenderOrder.OrderMax));

        void PushTo(Vector2 place)
        {
            for (var steps = 10; steps > 0; steps--) finger.Move(finger.Place + (OnScreen(new(place, 0)) - finger.Place) / steps);
        }
    }

    [Theory]
    [InlineData("1", "2")]
    [InlineData("2", "1")]
    public void Of_two_film_cameras_in_two_hands_the_later_one_films(string earlier, string later)
    {
        GoTo(-19);
        var first = new Finger(World).Press(OnScreen(Camera(earlier).Position));
        var second = new Finger(World, number: 1).Press(OnScreen(Camera(later).Position));
        Do("wait 0.1");
        Assert.Equal(("idle", "flash"), (StateOf(earlier), StateOf(later)));

        first.LetGo();
        second.LetGo();
        Do("wait 0.1");
        Assert.Equal(("idle", "idle"), (StateOf(earlier), StateOf(later)));

        static Node Camera(string name) => Node("camera_floor").Find($"cams/{name}")!;
        static string StateOf(string name) => Camera(name).GetBelow<Animator>()!.State;
    }

    [Fact]
    public void A_film_camera_without_a_fence_stays_where_it_is()
    {
        var root = Node("camera_floor").Find("cams/1")!;
        var place = root.Position;
        new TazuHolderSMCameraFloor.CamItem(root).RedirectPos(new(3, 3));
        Assert.Equal(place, root.Position);
    }

    [Theory]
    [InlineData("bear", "animal", 0.9f)]
    [InlineData("mei", "people", 0.6f)]
    public void What_is_let_go_at_a_friends_tummy_is_in_a_free_hand_and_what_is_put_down_stays_down(string friend, string tab, float tummy)
    {
        BringFriendTo(OnTheFloor(-2), friend, tab);
        Carry("whistle", Place(friend) - new Vector2(0, 0.6f));
        Carry("red_racket", Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        Carry("blue_racket", Place(friend) + new Vector2(Finger.Miss, tummy));
        Assert.Equal((friend, friend), (Holder("red_racket"), Holder("blue_racket")));
        Assert.NotEqual(friend, Holder("whistle"));
    }

    [Fact]
    public void Bubbles_fly_as_long_as_the_gun_is_in_a_hand()
    {
        GoTo(Place("bubble_gun").X);
        var bubbles = Node("bubble_gun").Find("eff")!.Get<Particles>()!;
        Assert.False(bubbles.IsPlaying);
        var finger = new Finger(World).TakeHold(Thing("bubble_gun"));
        Do("wait 4");
        Assert.True(bubbles.IsPlaying);
        finger.LetGo();
        Do("wait 3");
        Assert.False(bubbles.IsPlaying);
    }

    [Fact]
    public void A_child_who_pulls_the_room_by_a_button_or_the_scoreboard_changes_nothing()
    {
        Do("drag 3/target 900 300 0.5");
        Do("drag score/home 300 150 0.5");
        Do("wait 1");
        Assert.Equal(("2 volleyball_net", "00"), (Court, Node("scoreboard").Find("score/home")!.Get<WorldText>()!.Text));
    }

    [Theory]
    [InlineData("home", 3, "03")]
    [InlineData("home", 100, "00")]
    [InlineData("guest_sets", 9, "9")]
    [InlineData("guest_sets", 10, "0")]
    public void The_scoreboard_counts_up_and_begins_again(string plate, int taps, string shown)
    {
        for (var i = 0; i < taps; i++) Do($"tap score/{plate}");
        Assert.Equal(shown, Node("scoreboard").Find($"score/{plate}")!.Get<WorldText>()!.Text);
    }
}
