using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A day at the clinic.</summary>
public class CheckUpTests : MealTest
{
    const int Clinic = 17, Water = 1705, Motor = 11062;

    public CheckUpTests() => Enter(Clinic);

    static Picture? XRay => NodeOf("xray_screen", "photo").Get<Sprite>()!.Picture;

    static Vector2 ArmReachesFor => NodeOf("daisy_arm", "").GetBelow<Armature>()!.Bone("ik")!.Position.AsVector2();

    /// <summary>Puts a finger on a fixed thing, and moves it by so many pixels.</summary>
    Finger Slide(string name, Vector2 way)
    {
        const int Steps = 30;
        GoTo(Thing(name).Place().X);
        var finger = new Finger(World).Touch(Thing(name));
        for (var i = 0; i < Steps; i++) finger.Move(finger.Place + way / Steps);
        return finger;
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Clinic);
    }

    [Fact]
    public void Whoever_had_to_get_up_hides_no_sleeper()
    {
        BringFriendTo(SeatOf("low_bed"), "pip", "people");
        ShownScene.LookAt(Thing("low_bed").Place().X - 5);    // the pillow lies towards the middle of the screen
        BringFriendTo(SeatOf("low_bed"), "luz", "people");
        Assert.Equal("low_bed", Holder("luz"));
        var face = Thing("luz").GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.Face!.Value;
        Assert.True(MathF.Abs(Thing("pip").Place().X - face.X) > 0.7f, $"pip at {Thing("pip").Place()}, face at {face}");
    }

    [Fact]
    public void A_patient_is_weighed_and_x_rayed_and_gets_syrup_and_a_bed()
    {
        var patient = BringFriendTo(SeatOf("plaster_scales"));
        Assert.Equal("plaster_scales", Holder(patient));

        Tap("xray_arch");
        Do("wait 3");
        Assert.Null(XRay);
        Drop(Thing(patient), SeatOf("xray_couch"));
        Tap("xray_arch");
        Do("wait 3");
        Assert.NotNull(XRay);

        Drop(Thing(patient), SeatOf("treatment_chair"));
        Assert.Null(XRay);
        Slide("medicine_lid", new(400, 0)).LetGo();
        Hold(Thing("syrup"), MouthOf(patient)).LetGo();
        Assert.True(Thing("syrup").IsBeingEaten());
        Do("wait 3");

        Drop(Thing(patient), SeatOf("high_bed"));
        Assert.Equal("high_bed", Holder(patient));
    }

    [Fact]
    public void A_patient_who_was_left_in_mid_scan_is_scanned_the_next_day()
    {
        BringFriendTo(SeatOf("xray_couch"));
        new Finger(World).Touch(Thing("xray_arch")).LetGo();
        ComeBackTomorrow();
        Assert.Null(XRay);

        Tap("xray_arch");
        Do("wait 3");
        Assert.NotNull(XRay);
    }

    [Fact]
    public void The_giraffe_licks_the_honey_and_the_spoon_is_back_in_the_pot()
    {
        var face = NodeOf("giraffe_head", "").GetBelow<Armature>()!;
        var finished = new List<string>();
        face.Completed += finished.Add;
        var finger = Hold(Thing("honey_spoon"), CentreOf("giraffe_head", ""));
        Assert.Equal("honey_pot", Holder("honey_spoon"));    // without letting go
        finger.LetGo();
        Do("wait 3");
        Assert.Equal((1, "idle"), (finished.Count(clip => clip == "eat"), face.LastClip));
    }

    [Fact]
    public void An_arm_that_is_pulled_too_far_stays_where_it_got_to()
    {
        var atFirst = ArmReachesFor;
        var finger = Slide("daisy_arm", new(-400, 30));
        Assert.Contains(Motor, Sounds);
        finger.LetGo();
        var pulled = ArmReachesFor;
        Assert.True(pulled.X < atFirst.X - 0.3f);
        Assert.DoesNotContain(Motor, Sounds);

        ComeBackTomorrow();
        Assert.True(Vector2.Distance(pulled, ArmReachesFor) < 0.05f);
    }

    [Fact]
    public void Basin_and_lid_are_found_as_they_were_left_in_mid_move()
    {
        const string Waterline = "watermask/waterline";
        var empty = NodeOf("glass_basin", Waterline).LocalPosition.Y;
        GoTo(Thing("glass_basin").Place().X);
        for (var taps = 0; taps < 2; taps++) new Finger(World).Touch(Thing("glass_basin")).LetGo();    // the second is too early
        Slide("medicine_lid", new(60, 0));
        var lid = NodeOf("medicine_lid", "cover").LocalPosition;
        Assert.True(lid.X > 0);

        ComeBackTomorrow();
        Do("wait 1");
        Assert.Equal(lid, NodeOf("medicine_lid", "cover").LocalPosition);
        Assert.True(NodeOf("glass_basin", Waterline).LocalPosition.Y > empty + 0.5f);
        Assert.Single(Sounds, Water);

        Tap("glass_basin");
        Do("wait 1");
        Assert.False(IsShown("glass_basin", Waterline));
        Assert.DoesNotContain(Water, Sounds);
    }
}
