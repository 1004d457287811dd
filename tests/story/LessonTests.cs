using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A lesson at school: what was drawn, spelt and carved is still there the next day.</summary>
public class LessonTests : MealTest
{
    const int School = 15, FirstWord = 10001, LastWord = 10040;

    static DrawingBoard_CB Blackboard => Thing("blackboard").GetTargetBehaviourDecorator<DrawingBoard_CB>()!;

    static Node FirstLetter => Thing("letterboard").GetTargetBehaviourDecorator<Edupad_School_CB>()!.Allpads[0].Root;

    static string? PictureOf(string name) => Thing(name).UnitView.TrsTazu.GetBelow<Sprite>()!.Picture?.Address;

    [Fact]
    public void The_classroom_is_found_as_it_was_left()
    {
        Enter(School);
        var slate = Blackboard.UnitView.TrsTazu.GetBelow<SpriteMask>()!.Bounds.Center;
        foreach (var (place, brush) in Blackboard.Brushes!.AllBrushes.Index())
        {
            Slide(brush.Collider!.Bounds.Center, by: Vector2.Zero);
            Slide(slate + new Vector2(0, (place - 2) * 0.45f), by: new Vector2(200, 60));
        }
        Assert.Equal(Blackboard.LineTmpls.Count, Blackboard.AllLines.DistinctBy(item => item.lineIndex).Count());

        var home = FirstLetter.Position;
        Slide(home.AsVector2(), by: new Vector2(350, -60));
        Assert.Equal(home.X + 3.5f, FirstLetter.Position.X, tolerance: 0.05f);

        Tap("palette_clock");
        Assert.Contains(Sounds, sound => sound is >= FirstWord and <= LastWord);

        var bare = PictureOf("pencil_stub");
        Tap("pencil_stub");
        Assert.NotEqual(bare, PictureOf("pencil_stub"));

        var left = Look();
        Reopen();
        Enter(School);
        Assert.Equal(left, Look());

        static object Look() => (Blackboard.AllLines.Sum(item => item.line.Points.Count), FirstLetter.Position, PictureOf("pencil_stub"));
    }

    [Fact]
    public void The_bell_rings_a_pupil_sits_down_and_the_cat_hides_from_the_headmaster()
    {
        Enter(School);
        var pupil = BringFriendTo(Middle("stool2"));
        Tap("bell");
        Assert.Contains(The<ClickPlaySound_CB>("bell").CustomBehaviourCfg.relatedIntVal, Sounds);

        var greeting = The<ClickPlayAudioOnlyOne_CB>("headmaster").CustomBehaviourCfg.relatedIntVal;
        Tap("headmaster");
        Assert.Contains(greeting, Sounds);

        TapLid("on");
        Assert.False(NodeOf("class_cat", "").ActiveInTree);

        Reopen();
        Enter(School);
        Assert.Equal(("stool2", false), (Holder(pupil), NodeOf("class_cat", "").ActiveInTree));
        TapLid("off");
        Carry("class_cat", OnTop("desk_red"));
        Assert.Equal("desk_red", Holder("class_cat"));

        void TapLid(string lid)
        {
            GoTo(CentreOf("pet_carrier", lid).X);
            Slide(NodeOf("pet_carrier", lid).Get<TouchShape>()!.Bounds.Max - new Vector2(1, 0.3f), by: Vector2.Zero);
        }
    }

    [Fact]
    public void A_friend_reads_aloud_and_the_books_are_shelved()
    {
        Enter(School);
        var reader = BringFriendTo(Middle("bench_right"));
        Carry("storybook", Part(reader, TazuRoleView.EBodyColliderType.RightHand));
        Carry("picturebook_duck", Middle("paintbox"));
        Carry("picturebook_moon", OnTheFloor(21.5f));

        Reopen();
        Enter(School);
        Assert.Equal((reader, true), (Holder("storybook"), IsShown("storybook", "handed")));
        Assert.Equal(("paintbox", false), (Holder("picturebook_duck"), IsShown("picturebook_duck", "opened")));
        Assert.True(IsShown("picturebook_moon", "opened"));

        Carry("storybook", OnTheFloor(19));
        Assert.False(IsShown("storybook", "handed"));
    }

    [Fact]
    public void In_the_break_a_friend_is_poured_some_juice_and_drinks_it()
    {
        Enter(School);
        var (friend, cup) = (BringFriendTo(OnTheFloor(-11)), Thing("drink_cup"));
        Use(Thing("apple_juice"), "liquid/validate", Over(cup));
        Assert.Equal(ELiquidType.apple, DrinkIn(cup));

        Hold(cup, MouthOf(friend), "validate");
        Assert.Null(DrinkIn(cup));
    }

    void Slide(Vector2 from, Vector2 by)
    {
        const int Steps = 10;
        var finger = new Finger(World).Press(Manager.TazuCam.WorldToScreen(new(from, 0)));
        for (var step = 0; step < Steps; step++) finger.Move(finger.Place + by / Steps);
        finger.LetGo();
    }
}
