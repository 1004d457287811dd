using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening upstairs in the apartment.</summary>
public class BedtimeTests : StoryTest
{
    const int Upstairs = 41;

    public BedtimeTests() => Enter(Upstairs);

    static Node ViewOf(string name) => Thing(name).UnitView.TrsTazu;

    static bool IsRaining => ViewOf("shower_rain").Find("drops")!.Get<Particles>()!.IsPlaying;

    static float Darkness(string name) => Thing(name).GetTargetBehaviourDecorator<LightCtrlReceiver_CB>()!.LightIntensity;

    [Fact]
    public void The_bear_gets_out_of_the_tub_and_has_a_shower()
    {
        Carry("bear", OnTop("shower"));
        Assert.Equal(("shower", false), (Holder("bear"), IsRaining));

        Tap("shower_rain");
        Reopen();
        Enter(Upstairs);
        Assert.Equal(("shower", true), (Holder("bear"), IsRaining));
    }

    [Fact]
    public void The_hose_follows_the_finger_and_snaps_back()
    {
        var (head, rope) = (ViewOf("handshower").Find("cover")!, ViewOf("handshower").Find("rope")!);
        var (rest, overTheTub) = (head.Position, new Vector2(3, 0));
        var finger = new Finger(World).Press(OnScreen(new(head.Get<TouchShape>()!.Bounds.Center, 0)));
        finger.Move(OnScreen(new(overTheTub, 0))).Move(finger.Place);
        Assert.True(Vector2.Distance(overTheTub, head.Position.AsVector2()) < 0.01f);
        Assert.True(rope.Active);

        finger.LetGo();
        Do("wait 0.5");
        Assert.Equal((rest, false), (head.Position, rope.Active));
    }

    [Fact]
    public void The_lift_takes_a_passenger_down_and_he_arrives_in_sight()
    {
        Tap("upper_lift_door");
        Carry("bear", Middle("upper_cabin"));
        Do("wait 8");
        Assert.Equal("lift_cabin", Holder("bear"));
        Assert.InRange(OnScreen(ViewOf("bear").Position).X, 200, World.Screen.Width - 200);
    }

    [Fact]
    public void Three_are_put_to_bed_and_the_blind_brings_the_night()
    {
        string[] beds = ["podbed", "moonbed", "bed"];
        var sleepers = Array.ConvertAll(beds, bed => BringFriendTo(Middle(bed)));
        Tap("blind");

        Reopen();
        Enter(Upstairs);
        Assert.Equal(beds, sleepers.Select(Holder));
        Assert.True(IsShown("bed", "Close"));
        Assert.All(["blind", "porthole", "gablewindow", "view"], window => Assert.True(IsShown(window, "night"), window));
        Assert.Equal(Sprite.FullShade, Darkness("night_outdoors"));
    }

    [Fact]
    public void No_lamp_dims_the_sky()
    {
        foreach (var lamp in new[] { "jellylamp", "mirror_lights", "eave_lantern" }) Tap(lamp);

        Assert.True(Darkness("night_indoors") > 0);
        Assert.Equal(0, Darkness("night_outdoors"));
    }
}
