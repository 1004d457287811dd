using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The room in which people are made and dressed.</summary>
public class SewingBoxTests : CreatorTest
{
    const int SewingBox = 23;

    public SewingBoxTests() => Enter(SewingBox);

    static string[] WornBy(string name) =>
        [.. The<TazuHolderRoleNew>(name).RoleWears.Values.Select(wear => wear.TazuUnitCfg.unitName).Order()];

    static float[] PlacesOfPeople => [.. People.Select(person => person.TrsDropRoot.Position.X)];

    void Sew(params int[] slots)
    {
        Tap("machine");
        WaitForLoading();
        Wait(1);
        foreach (var slot in slots) Make(slot);
        Leave();
    }

    void TakeFrom(string mannequin, Vector2 to)
    {
        var finger = new Finger(World).Touch(Thing(mannequin));
        finger.Move(finger.Place + new Vector2(30, 0)).Move(OnScreen(new(to, 0))).LetGo();
        Wait(1);
    }

    [Fact]
    public void Whoever_pulls_the_room_by_the_machine_stays_in_it()
    {
        var camera = Manager.TazuCam.Node.Position.X;
        var finger = new Finger(World).Touch(Thing("machine"));
        for (var i = 0; i < 20; i++) finger.Move(finger.Place - new Vector2(20, 0));
        finger.LetGo();
        Wait(1);
        Assert.True(Manager.TazuCam.Node.Position.X > camera + 2);
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading));
    }

    [Fact]
    public void The_room_stays_where_it_is_when_a_hat_is_laid_before_the_door()
    {
        GoTo(0);
        var hat = Thing("left_pin").GetTargetBehaviourDecorator<TazuHolderDecorator>()!.ContainedUnits.Keys.Single();
        var finger = new Finger(World).TakeHold(Manager.AllUnitDict[hat]).Carry(new(-6.5f, -3.8f));
        var camera = Manager.TazuCam.Node.Position.X;
        finger.LetGo();
        Wait(1);
        Assert.Equal("arrivals", Manager.AllUnitDict[hat].Holder()?.TazuUnitCfg.unitName);
        Assert.Equal(camera, Manager.TazuCam.Node.Position.X, 0.1f);
    }

    [Fact]
    public void A_family_arrives_side_by_side_also_one_after_the_other_and_lines_up_on_the_catwalk()
    {
        Sew(0);
        Assert.True(IsShown("button_door", "alllight"));
        Assert.Contains(2309, Sounds);
        Sew(1, 2);
        var arrived = PlacesOfPeople.Order().ToArray();
        Assert.All(arrived.Zip(arrived.Skip(1)), pair => Assert.True(pair.Second - pair.First > 1));
        Wait(5);
        Assert.False(IsShown("button_door", "alllight"));

        foreach (var (i, person) in People.Index())
        {
            var nose = person.Head.Slot("bizi")!.Bounds.Center;
            GoTo(-4);
            new Finger(World).Press(OnScreen(new(nose, 0))).Move(OnScreen(new(-5 + 1.5f * i, nose.Y, 0))).LetGo();
            Wait(1);
        }
        var (lined, looks) = (PlacesOfPeople, People.Select(Looks).ToArray());
        Assert.All(lined, x => Assert.InRange(x, -5.5f, 3));

        Reopen();
        Enter(SewingBox);
        Assert.Equal(looks, People.Select(Looks));
        Assert.Equal(lined, PlacesOfPeople, (one, other) => Math.Abs(one - other) < 0.01f);
        Assert.False(IsShown("button_door", "alllight"));
    }

    [Fact]
    public void A_person_takes_the_mannequins_whole_outfit_and_leaves_it_the_old_clothes()
    {
        var person = BringFriendTo(OnTheFloor(7.2f), tab: "people");
        var own = WornBy(person).Single(name => name.StartsWith("own_"));
        GoTo(14);
        TakeFrom("doll", Belly(person));
        TakeFrom("doll", Belly(person));
        Carry(own, Belly("doll"));

        Reopen();
        Enter(SewingBox);
        Assert.Equal([own], WornBy("doll"));
        Assert.Equal(["bowtie", "own_disco"], WornBy(person).Where(name => !name.Contains("_hair")));
    }

    [Fact]
    public void The_creator_shows_a_suit_that_it_doesnt_offer_until_another_is_chosen()
    {
        const int BeeSuit = 500002, Cap = 17001, Dress = 13001;
        Sew(0);
        var suit = TazuInteractUtils.Instance.GenerateSceneUnit(BeeSuit, Manager.CurScene)!;
        Events.SET_PLACER_ON_ROLE.Send(new()
        {
            roleInd = People[0].UnitIndex,
            unitInd = suit.UnitIndex,
            handleType = EPlacerHandleType.Wear,
            ifDrop = true,
        });
        Change(Cap);
        Assert.Contains(BeeSuit, Worn(People[0]));
        Change(Dress);
        Assert.DoesNotContain(BeeSuit, Worn(People[0]));

        void Change(int part)
        {
            Tap("machine");
            WaitForLoading();
            Assert.Equal(Looks(People[0]), Looks(Figure));
            var trunk = Figure.RoleUnitView!.MainBody!.Body!.ClothesRender!;
            var behind = trunk.Node.Parent!.Children.Where(piece => piece.Name == TazuRoleView.NODE_BEHIND_NAME).ToList();
            Assert.NotEmpty(behind);
            Assert.All(behind, wing => Assert.True(wing.Get<Sprite>()!.Order < trunk.Order));
            Open(0);
            Choose(part);
            Back();
            var chosen = Looks(Figure);
            Leave();
            Assert.Equal(chosen, Looks(People[0]));
        }
    }

    [Fact]
    public void Painted_eyelids_stay_while_the_head_goes_on_to_show_a_feeling()
    {
        const int Sad = 2;
        var name = BringFriendTo(OnTheFloor(17.5f), tab: "people");
        var (person, brush) = (The<TazuHolderRoleHuman>(name), Thing("eyelid_brush"));
        var tipToFoot = brush.TrsDropRoot.Position - brush.UnitView.TrsTazu.Position;
        var finger = new Finger(World).TakeHold(brush).Carry((person.Head.EyeRoot!.Position + tipToFoot).AsVector2());
        Wait(0.5f);
        finger.LetGo();
        Wait(2);

        Events.TRY_CHANGE_ROLE_EMOTION.Send(new(person.UnitIndex, Sad));
        Wait(0.5f);
        Assert.Contains(person.Head.DBHead.Bone("yum")!.Children, look => look is { Active: true, Name: "dusk" or "daisy" or "arcs" });
        Assert.True(Math.Abs(person.Head.BodyRoot.LocalAngle) > 1);
    }

    /// <summary>As by a hole in the program file. The mannequins would stand there bare for good, and things be gone.</summary>
    [Theory]
    [InlineData("while it is built")]
    [InlineData("when the holders are to begin to save")]
    public void A_room_with_a_fault_is_not_saved(string when)
    {
        Do("scene 40");
        var hearing = new Listeners(this);
        if (when == "while it is built") hearing.On(Events.SET_PLACER_ON_ROLE, Fail);
        else hearing.On(Events.ON_SCENE_LOAD_FINISH, Fail);
        Log.RethrowFaults = false;
        Enter(41);
        hearing.End();
        Assert.False(Manager.LeaveScene());

        static void Fail<T>(T news) => throw new InvalidOperationException();
    }
}
