/*
 * Drives fingers over the units of one room and checks which behaviour hears them and how far the
 * camera moves. The constructor furnishes and enters the room and wraps the board in a Follower,
 * which writes each callback with its finger's index into told; the tests compare that list in
 * order. The sofa and the backdrop act as drag areas, so their tests read the camera instead.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class FollowFingerTests : PlayTest
{
    const int Room = 1, Board = 101, Sofa = 102, Backdrop = 103;
    const int IsDragArea = 7019001, SendsSwipes = 7988001, Squeak = 11;
    /// <summary>
    /// Ids carry the custom type in the thousands above 7000001, as 7019001 does with 19, so this
    /// one is computed from the enum value.
    /// </summary>
    const int Squeaks = 7_000_001 + (int)ECustomType.ClickPlayAudioOnece * 1000;

    readonly List<string> told = [];

    public FollowFingerTests()
    {
        Toys.Unit(Board, "board", new(0, 3), new Vector2(2), []);
        Toys.Unit(Sofa, "sofa", new(0, 0), new Vector2(2), [Squeaks, IsDragArea]);
        Toys.Unit(Backdrop, "backdrop", new(0, -3), new Vector2(2), [SendsSwipes]);
        Toys.Add(new tazuCustomBehaviourItem { id = IsDragArea });
        Toys.Add(new tazuCustomBehaviourItem { id = SendsSwipes });
        Toys.Add(new tazuCustomBehaviourItem { id = Squeaks, relatedIntVal = Squeak });
        Toys.Sound(Squeak);
        Toys.Scene(Room, Board, Sofa, Backdrop);
        Open();
        Enter(Room);
        // Comes after Enter, since the follower wraps the unit of the room that is then open.
        Unit(Board).With(unit => new Follower(unit, told));
    }

    static float CameraX => Game.TazuCam.Node.Position.X;

    [Fact]
    public void A_behaviour_follows_its_finger_far_beyond_its_unit_and_no_other_finger()
    {
        var stranger = Finger(1).Press(new(100, 100));
        var finger = Finger(2).Touch(Unit(Board)).Move(new(300, 800));
        stranger.LetGo();
        finger.LetGo();
        Assert.Equal(["2 down", "2 start", "2 drag", "2 drag", "2 drag", "2 end", "2 up"], told);
        Assert.Equal(0, CameraX, 2);
    }

    [Fact]
    public void A_second_finger_takes_over_and_the_first_one_still_gets_its_end()
    {
        var first = Finger(1).Touch(Unit(Board)).Move(new(300, 800));
        told.Clear();
        var second = Finger(2).Touch(Unit(Board));
        // The first finger got its end and up when the second went down, so this move and release
        // add nothing more to the list.
        first.Move(new(200, 800)).LetGo();
        second.LetGo();
        Assert.Equal(["1 end", "1 up", "2 down", "2 up"], told);
    }

    [Theory]
    [InlineData(Sofa, 1)]
    [InlineData(Sofa, 5)]
    [InlineData(Backdrop, 1)]
    [InlineData(Backdrop, 5)]
    public void A_drag_area_pulls_the_room_like_the_background(int area, int ticksPerMove)
    {
        var finger = Finger(1).Touch(Unit(area));
        PullBy(600);
        Assert.Equal(6, CameraX, 2);

        // The first 600 pixels moved the camera by 6, so 100 pixels make one unit. The same pull
        // again would lead to 12, but the camera stops at 10 and slides back by 1.2 once the
        // finger is gone.
        PullBy(600);
        Assert.Equal(10, CameraX, 2);
        finger.LetGo();
        Ticks(60);
        Assert.Equal(10 - 1.2f, CameraX, 2);

        void PullBy(int pixels)
        {
            for (var step = 0; step < pixels / 20; step++)
            {
                finger.Move(finger.Place - new Vector2(20, 0));
                Ticks(ticksPerMove - 1);
            }
        }
    }

    [Theory]
    [InlineData(Sofa)]
    [InlineData(Backdrop)]
    [InlineData(null)]
    public void A_flick_glides_as_far_from_a_drag_area_as_from_the_background(int? area)
    {
        var finger = area is { } id ? Finger().Touch(Unit(id)) : Finger().Press(new(1500, 500));
        finger.Move(finger.Place - new Vector2(40, 0));
        // The last 40 pixels come with the release itself, so the finger is still moving as it
        // lifts. Both steps make 80 pixels, the 0.8 below; the rest is the glide.
        World.Fingers.Release(0, finger.Place - new Vector2(40, 0));
        Ticks(90);
        Assert.Equal(0.8f + 40 * TazuInteractManager.CAM_MOVE_RATIO, CameraX, 1);
    }

    [Fact]
    public void A_step_on_a_drag_area_sets_the_target_against_the_finger()
    {
        var finger = Finger().Touch(Unit(Sofa));
        finger.Move(finger.Place - new Vector2(50, 0));
        Assert.Equal(6, Game.TargetCamPosX, 2);
    }

    [Fact]
    public void A_drag_area_leaves_its_unit_the_tap_of_a_finger_that_rolls()
    {
        var finger = Finger().Touch(Unit(Sofa));
        finger.Move(finger.Place + new Vector2(30, 0)).LetGo();
        Assert.Contains(Squeak, Sounds);
    }

    sealed class Follower(ITazuUnit inner, List<string> told) : TazuBehaviourDecoratorBase(inner, 0)
    {
        public override void InitBehaviour() => FollowFinger(Note("down"), Note("start"), Note("drag"), Note("end"), Note("up"));

        Action<TazuGesture> Note(string step) => gesture => told.Add($"{gesture.FingerIndex} {step}");
    }
}
