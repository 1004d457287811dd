using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Icons from the row of feelings, carried onto faces.</summary>
public class FeelingTests : MealTest
{
    const int Upstairs = 41, AppleUnit = 150041, Calm = 0, Laughing = 1, Sad = 2;

    readonly string person;

    public FeelingTests()
    {
        Enter(Upstairs);
        person = BringFriendTo(OnTheFloor(15) + Vector2.UnitY, tab: "people");
    }

    static UITazuInteract Window => (UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!;

    static Image Preview => Window.Node.Find("top/emopreview")!.Get<Image>()!;

    TazuRoleView.HumanHead Head => The<TazuHolderRoleHuman>(person).Head;

    static Vector2 IconOf(int feeling) =>
        GameCore.Modules.GuiModule.UICamera.WorldToScreen(Window.AllEmos.Single(icon => icon.emoid == feeling).img_emo!.Node.Position);

    static int VoiceOf(int feeling) => DataManager.Instance.GetTazuEmoItemByID(feeling)!.emoAudioId;

    void ToggleRow()
    {
        Do("tap emoimg");
        Do("wait 0.5");
    }

    /// <summary>Jumps there in one move and rests: the icon is above the finger.</summary>
    Finger HoldOverFace(int feeling, string character)
    {
        var face = OnScreen(Thing(character).UnitView.TrsTazu.Find("bodyRoot/head/eye")!.Position);
        var finger = new Finger(World).Press(IconOf(feeling)).Move(IconOf(feeling) + new Vector2(0, 40));
        finger.Move(face - UITazuInteract.EmoItem.InputOffset);
        Do("wait 0.15");
        return finger;
    }

    [Fact]
    public void Each_feeling_has_its_face_its_effect_in_front_and_its_voice_and_the_calm_face_takes_it_away()
    {
        ToggleRow();
        Assert.True(Window.ValidEmos.Count >= 8);
        Node? last = null;
        foreach (var feeling in Window.ValidEmos.Select(icon => icon.emoCfg!))
        {
            HoldOverFace(feeling.id, person).LetGo();
            Assert.Equal(feeling.id, Head.CurEmotionId);
            Assert.True(Head.DBHead.Plays(feeling.roleHeadEmoAnim));
            Assert.Equal(Thing(person).RenderOrder.OrderMax, Head.CurEmoGo!.GetBelow<Armature>()!.Order);
            Assert.Equal([feeling.emoAudioId], Sounds.Intersect(Window.ValidEmos.Select(icon => VoiceOf(icon.emoid))));
            Assert.NotEqual(false, last?.IsDestroyed);
            last = Head.CurEmoGo;
        }

        HoldOverFace(Calm, person).LetGo();
        Assert.Equal((Calm, true, false), (Head.CurEmotionId, last!.IsDestroyed, Preview.Node.Active));
    }

    [Fact]
    public void A_feeling_that_is_thrown_onto_a_face_always_arrives()
    {
        ToggleRow();
        var face = OnScreen(Head.EmoRoot!.Position) - UITazuInteract.EmoItem.InputOffset;
        for (var moment = 0; moment < 6; moment++)
        {
            var feeling = moment % 2 == 0 ? Sad : Laughing;
            new Finger(World).Press(IconOf(feeling)).Move(IconOf(feeling) + new Vector2(0, 40)).Move(face).LetGo();
            Assert.Equal(feeling, Head.CurEmotionId);
            World.Tick();    // the search by the clock is at another moment next time
        }
    }

    [Fact]
    public void Over_an_animal_the_icon_is_invalid_and_over_a_person_it_is_itself_again()
    {
        var dog = BringFriendTo(OnTheFloor(11) + Vector2.UnitY, "dog");
        ToggleRow();
        var finger = HoldOverFace(Sad, dog);
        Assert.Same(UITazuInteract.EmoItem.CurEmoPreview!.InvalidSp, Preview.Picture);
        Assert.DoesNotContain(VoiceOf(Sad), Sounds);

        finger.Move(OnScreen(Head.EmoRoot!.Position) - UITazuInteract.EmoItem.InputOffset);
        Do("wait 0.15");
        Assert.Contains("sad", Preview.Picture!.Address);
        Assert.Equal(finger.Place.Y + 100, GameCore.Modules.GuiModule.UICamera.WorldToScreen(Preview.Node.Position).Y, 0.5);
    }

    [Fact]
    public void A_feeling_is_carried_along_and_kept_in_bed_and_ends_on_the_strip()
    {
        ToggleRow();
        HoldOverFace(Laughing, person).LetGo();
        ToggleRow();
        var finger = new Finger(World).Press(OnScreen(Thing(person).UnitView.TrsTazu.Position + new Vector3(0, 0.6f, 0)));
        finger.Move(finger.Place - new Vector2(200, 0));
        Assert.True(Thing(person).IsInHand());
        finger.LetGo();
        Do("wait 1");
        Assert.Equal(Laughing, Head.CurEmotionId);

        Events.TRY_SET_ROLE_AS_LYING_STATE.Send(Thing(person).UnitIndex);
        ToggleRow();
        HoldOverFace(Sad, person).LetGo();
        Assert.Equal(Laughing, Head.CurEmotionId);

        var head = Head;
        Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(Thing(person).UnitIndex);
        Assert.Equal((Calm, null), (head.CurEmotionId, head.CurEmoGo));
    }

    [Fact]
    public void A_feeling_is_back_after_a_meal()
    {
        ToggleRow();
        HoldOverFace(Sad, person).LetGo();
        ToggleRow();
        Drop(Apple(), MouthOf(person));
        Assert.True(Head.IsEating);
        Do("wait 4");
        Assert.True(Head.DBHead.Plays("feel_sad"));
    }

    [Fact]
    public void Who_is_put_to_bed_with_a_full_mouth_and_a_feeling_sleeps_with_it_until_it_is_taken_away()
    {
        Carry(person, OnTheFloor(-21));
        ToggleRow();
        HoldOverFace(Sad, person).LetGo();
        ToggleRow();
        Hold(Apple(), MouthOf(person)).LetGo();
        Carry(person, Middle("bed"));
        Do("wait 3");
        ExpectSleep(with: Sad);
        Head.StartDrinkHandle(default);
        Do("wait 3");
        ExpectSleep(with: Sad);

        ToggleRow();
        HoldOverFace(Calm, person).LetGo();
        Do("wait 1");
        ExpectSleep(with: Calm);

        void ExpectSleep(int with) => Assert.Equal(("bed", true, with, with != Calm),
            (Holder(person), Head.DBHead.Plays("shuijiao"), Head.CurEmotionId, Head.CurEmoGo != null));
    }

    [Fact]
    public void Who_is_lifted_out_of_bed_wakes_up_without_the_feeling()
    {
        Carry(person, OnTheFloor(-21));
        ToggleRow();
        HoldOverFace(Sad, person).LetGo();
        ToggleRow();
        Carry(person, Middle("bed"));
        Assert.Equal(("bed", Sad), (Holder(person), Head.CurEmotionId));
        Carry(person, OnTheFloor(-18));
        Assert.Equal((Calm, true), (Head.CurEmotionId, Head.DBHead.Plays("moren")));
    }

    ITazuUnit Apple()
    {
        var apple = TazuInteractUtils.Instance.GenerateSceneUnit(AppleUnit, Manager.CurScene)!;
        apple.UnitView.TrsTazu.Position = Thing(person).UnitView.TrsTazu.Position + new Vector3(1.5f, 0.5f, 0);
        return apple;
    }

    [Theory]
    [InlineData(1560, Sad)]
    [InlineData(1080, Calm)]
    public void A_drag_that_begins_sideways_gives_the_feeling_unless_the_row_is_too_wide_and_scrolls(int room, int given)
    {
        ToggleRow();
        var row = Window.Node.Find("b_emo/panel/sr_emo")!.Get<RectTransform>()!;
        row.SizeDelta += new Vector2(room - row.Size.X, 0);
        var face = OnScreen(Head.EmoRoot!.Position) - UITazuInteract.EmoItem.InputOffset;
        for (var tick = 0; tick < 5; tick++)    // the search doesn't run in every tick
        {
            var finger = new Finger(World).Press(IconOf(Sad)).Move(IconOf(Sad) + new Vector2(40, 15)).Move(face);
            Assert.Equal(given == Sad, Preview.Node.Active);
            Do("wait 0.15");
            finger.LetGo();
            Do("wait 1");
            while (World.Clock.Tick % 5 != tick) World.Tick();
        }
        Assert.Equal(given, Head.CurEmotionId);
    }

    [Fact]
    public void A_second_finger_that_scrolls_by_a_carried_icon_leaves_no_copy_hanging()
    {
        ToggleRow();
        var first = HoldOverFace(Sad, person);
        new Finger(World, 1).Press(IconOf(Sad)).Move(IconOf(Sad) + new Vector2(60, 0)).LetGo();
        first.LetGo();
        Assert.False(Preview.Node.Active);

        HoldOverFace(Calm, person).LetGo();
        Do("wait 0.5");
        Assert.Equal(Calm, Head.CurEmotionId);
    }

    [Fact]
    public void The_row_takes_the_place_of_the_strip_s_button_and_is_closed_in_the_next_room()
    {
        var finder = new Desktop.Finder(World);
        ToggleRow();
        Assert.Null(finder.Spot(Window.Node.Find("b/btn_switch")!));
        Do("tap tl/btn_back");
        Do("wait 10");
        Enter(Upstairs);
        Assert.NotNull(finder.Spot(Window.Node.Find("b/btn_switch")!));
        Assert.Null(finder.Spot(Window.AllEmos[0].Obj!));
    }
}
