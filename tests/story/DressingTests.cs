using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Dressing up, with the real animals and the real clothes.</summary>
public class DressingTests : StoryTest
{
    const int Cinema = 13, Nursery = 22, Lawn = 28, Downstairs = 40, Upstairs = 41;

    static readonly string[] Outfit = ["pyjamas", "scarf", "moustache", "sunglasses", "crown"];

    /// <summary>The first place of the open strip, on the screen.</summary>
    static readonly Vector2 OnStrip = new(500, 60);

    public DressingTests() => Enter(Upstairs);

    static TazuHolderRoleNew BodyOf(string name) => Thing(name).GetTargetBehaviourDecorator<TazuHolderRoleNew>()!;

    static string[] WornBy(string name) => [.. BodyOf(name).RoleWears.Values.Select(wear => wear.TazuUnitCfg.unitName)];

    /// <summary>The addresses of all pictures that a character shows below its chin.</summary>
    static string[] Clothing(string name) =>
    [
        .. Thing(name).UnitView.TrsTazu.Find("bodyRoot/body")!.GetAllBelow<Sprite>()
            .Where(sprite => sprite.Node.Name == "clothes").Select(sprite => sprite.Picture?.Address ?? "nothing"),
    ];

    /// <summary>Lays a piece on the floor, whichever wardrobe has it at first, and carries it to a character.</summary>
    ITazuUnit Give(string piece, string character, Vector2? at = null)
    {
        GoTo(Belly(character).X - 2.5f);
        var row = DataManager.Instance.p_tazuUnit!.Dict.Values.Last(unit => unit.unitName == piece && unit.id >= 500_000);
        var unit = TazuInteractUtils.Instance.GenerateNewUnit(row, Manager.CurScene, null, ifSceneUnit: true)!;
        unit.UnitView.TrsTazu.Position = new Vector3(OnTheFloor(Belly(character).X - 2.5f), 0);
        unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.FallOff();
        Do("wait 1");
        new Finger(World).TakeHold(unit).Carry(at is { } place ? Thing(character).Place() + place : Belly(character)).LetGo();
        return unit;
    }

    /// <summary>By the belly, where nothing can be pulled off.</summary>
    Finger PickUp(string character) => new Finger(World).Press(OnScreen(new(Belly(character), 0)));

    [Fact]
    public void A_hat_that_is_let_go_a_little_above_the_head_is_worn()
    {
        var friend = BringFriendTo(OnTheFloor(15), "dog");
        Carry("crown", Belly(friend) + new Vector2(0.4f, 2.6f));
        Assert.Equal(["crown"], WornBy(friend));
    }

    [Theory]
    [InlineData("boots")]
    [InlineData("pyjamas")]
    public void What_is_let_go_on_the_feet_is_worn(string piece)
    {
        var friend = BringFriendTo(OnTheFloor(15), "amara", tab: "people");
        Give(piece, friend, at: new(0, (piece == "boots" ? 0 : -0.1f) + Finger.Miss));
        Assert.Contains(piece, WornBy(friend));
    }

    [Theory]
    [InlineData("pyjamas", 0.6f, -0.7f)]
    [InlineData("boots", 1.05f, 0)]
    public void Clothes_that_are_laid_down_before_or_beside_a_friends_feet_stay_there(string piece, float aside, float up)
    {
        var friend = BringFriendTo(OnTheFloor(15), "amara", tab: "people");
        var clothes = Give(piece, friend, at: new(aside, up - Finger.Miss));
        Assert.NotEqual(Thing(friend), clothes.Holder()?.Outermost);
    }

    [Theory]
    [InlineData("crown")]
    [InlineData("sunglasses")]
    public void Small_things_to_wear_are_taken_by_a_hand(string piece)
    {
        var friend = BringFriendTo(OnTheFloor(15), "amara", tab: "people");
        var hand = BodyOf(friend).RoleUnitView!.MainBody!.Arms[TazuRoleView.EBodyDirection.Left].HandRoot.Position.AsVector2();
        var given = Give(piece, friend, at: hand - Thing(friend).Place() - new Vector2(0, 0.2f - Finger.Miss));
        Assert.Equal(Thing(friend), given.Holder()?.Outermost);
    }

    [Fact]
    public void A_dress_that_is_laid_over_a_small_friend_is_worn_though_its_hem_is_below_the_feet()
    {
        var friend = BringFriendTo(OnTheFloor(15), "pip", tab: "people");
        Give("pyjamas", friend, at: new(0, -0.05f));
        Assert.Contains("pyjamas", WornBy(friend));
    }

    [Fact]
    public void A_friend_who_is_taken_by_the_face_keeps_the_veil_behind_it()
    {
        var friend = BringFriendTo(OnTheFloor(15), "amara", tab: "people");
        Give("veil", friend);
        var before = Thing(friend).Place();
        var finger = new Finger(World).Press(OnScreen(new(Part(friend, TazuRoleView.EBodyColliderType.Mouse), 0)));
        finger.Move(finger.Place + new Vector2(60, 0)).Move(finger.Place + new Vector2(60, 0)).LetGo();
        Do("wait 1");
        Assert.Equal(["veil"], WornBy(friend).Intersect(["veil"]));
        Assert.NotEqual(before, Thing(friend).Place());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_falling_or_carried_friend_takes_off_lies_on_the_floor(bool isFalling)
    {
        const int Raincoat = 500009;
        var friend = BringFriendTo(OnTheFloor(15), "dog");
        Give("pyjamas", friend);
        var pyjamas = BodyOf(friend).RoleWears.Values.Single(wear => wear.TazuUnitCfg.unitName == "pyjamas");
        var coat = TazuInteractUtils.Instance.GenerateSceneUnit(Raincoat, Manager.CurScene)!;
        var finger = PickUp(friend);
        while (finger.Place.Y < 800) finger.Move(finger.Place + new Vector2(0, 30));
        if (isFalling) finger.LetGo();
        else    // over nothing at all
            foreach (var shape in World.AllNodes.SelectMany(node => node.Components).OfType<TouchShape>()) shape.Enabled = false;

        Events.SET_PLACER_ON_ROLE.Send(new()    // by a second finger
        {
            roleInd = Thing(friend).UnitIndex,
            unitInd = coat.UnitIndex,
            handleType = EPlacerHandleType.Wear,
            ifDrop = true,
        });
        Do("wait 2");
        Assert.NotNull(pyjamas.Holder());
        Assert.InRange(pyjamas.Place().Y, -5.4f, -2);
    }

    [Fact]
    public void A_friend_is_dressed_from_head_to_foot_and_still_is_downstairs_the_next_day()
    {
        var friend = BringFriendTo(new(-18, -2.9f), "dog");
        foreach (var piece in Outfit) Give(piece, friend);
        Assert.Equal(Outfit, WornBy(friend));
        var dressed = Clothing(friend);
        Assert.All(dressed, picture => Assert.Contains("pyjamas", picture));

        Enter(Downstairs);
        Enter(Upstairs);
        Assert.Equal(dressed, Clothing(friend));

        GoTo(Belly(friend).X);
        Do("tap btn_switch");
        Do("wait 1.5");
        var worn = BodyOf(friend).RoleWears.Values.ToArray();
        PickUp(friend).Move(OnStrip + new Vector2(0, 50)).Move(OnStrip).LetGo();
        Do("wait 2");
        Assert.All(worn, piece => Assert.Null(piece.UnitInScene));

        Reopen();
        Enter(Downstairs);
        BringFriendTo(OnTheFloor(0), friend);
        Assert.Equal(Outfit, WornBy(friend));
        Assert.Equal(dressed, Clothing(friend));
    }

    [Fact]
    public void Clothes_lie_folded_on_the_floor_also_the_next_day_and_are_whole_in_a_hand_and_on_a_rail()
    {
        string Look() => Path.GetFileName(Thing("pyjamas").UnitView.TrsTazu.Find("wear")!.Get<Sprite>()!.Picture!.Address);
        Tap("wardrobe_doors");
        Assert.Equal("clothes", Look());
        var finger = new Finger(World).TakeHold(Thing("pyjamas")).Carry(OnTheFloor(15));
        Assert.Equal("clothes", Look());
        finger.LetGo();
        Do("wait 1");
        Reopen();
        Enter(Upstairs);
        Assert.Equal("folded", Look());

        var friend = BringFriendTo(OnTheFloor(12), "dog");
        Carry("pyjamas", Belly(friend));
        Assert.Equal(["pyjamas"], WornBy(friend));
    }

    [Fact]
    public void Pyjamas_that_are_over_a_friend_when_the_scene_is_left_are_worn()
    {
        var friend = BringFriendTo(OnTheFloor(13));
        Tap("wardrobe_doors");
        var pyjamas = Thing("pyjamas");
        new Finger(World).TakeHold(pyjamas).Carry(Belly(friend));
        Enter(Downstairs);
        Enter(Upstairs);
        Assert.Equal(["pyjamas"], WornBy(friend));
        Assert.All(Clothing(friend), picture => Assert.Contains("pyjamas", picture));
        Assert.Single(Manager.AllUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "pyjamas");
    }

    /// <summary>Pulls off the outermost garment of a mannequin, and lets it go over somebody's belly.</summary>
    void TakeFrom(string mannequin, string wearer)
    {
        var finger = new Finger(World).Touch(Thing(mannequin));
        finger.Move(finger.Place + new Vector2(30, 0)).Move(OnScreen(new(Belly(wearer), 0))).LetGo();
        Do("wait 1");
    }

    [Fact]
    public void A_bride_takes_gown_and_veil_from_the_mannequins_which_stay_bare()
    {
        Enter(Lawn);
        GoTo(-30);
        var bride = BringFriendTo(OnTheFloor(-20));
        GoTo(-30);
        TakeFrom("gown_form", bride);
        TakeFrom("veil_block", bride);
        Reopen();
        Enter(Lawn);
        Assert.Equal(["gown", "veil"], WornBy(bride));
        Assert.Empty(WornBy("gown_form").Concat(WornBy("veil_block")));
    }

    [Fact]
    public void An_actor_changes_from_spaceman_to_dinosaur_and_hangs_the_old_suit_up()
    {
        Enter(Cinema);
        var actor = BringFriendTo(OnTheFloor(19));
        GoTo(14);
        TakeFrom("space_form", actor);
        TakeFrom("dino_form", actor);
        Carry("dinohood", Belly(actor));
        Carry("spacesuit", Belly("dino_form"));
        Reopen();
        Enter(Cinema);
        Assert.Equal(["dinosuit", "dinohood"], WornBy(actor));
        Assert.Equal(["spacesuit"], WornBy("dino_form"));
        Assert.Empty(WornBy("space_form"));
    }

    [Fact]
    public void A_suit_that_has_to_make_room_falls_beside_what_lies_under_its_form()
    {
        Enter(Cinema);
        GoTo(14);
        Carry("paint_pot", Belly("dino_form"));    // and down to the floor
        TakeFrom("space_form", "dino_form");
        Assert.Equal(["spacesuit"], WornBy("dino_form"));
        Assert.True(MathF.Abs(Thing("dinosuit").Place().X - Thing("paint_pot").Place().X) > 0.1f);
    }

    [Fact]
    public void A_veil_that_the_frog_swallows_is_back_on_its_wooden_head()
    {
        Enter(Lawn);
        GoTo(-30);
        var finger = new Finger(World).Touch(Thing("veil_block"));
        finger.Move(finger.Place + new Vector2(30, 0)).Move(OnScreen(new(OnTheFloor(-20), 0))).LetGo();
        Do("wait 1");
        Assert.Empty(WornBy("veil_block"));

        Carry("veil", Thing("frogbin").UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds.Center);
        Assert.Equal(["veil"], WornBy("veil_block"));
        Assert.Equal(Vector3.One, Thing("veil").UnitView.TrsTazu.LocalScale);
    }

    [Fact]
    public void The_frog_leaves_the_elf_his_only_cap()
    {
        Enter(Lawn);
        GoTo(-30);
        var row = DataManager.Instance.p_tazuUnit!.Dict.Values.Single(unit => unit.unitName == "elfcap");
        var cap = TazuInteractUtils.Instance.GenerateNewUnit(row, Manager.CurScene, null, ifSceneUnit: true)!;
        cap.UnitView.TrsTazu.Position = new Vector3(OnTheFloor(-26), 0);
        cap.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.FallOff();
        Do("wait 1");
        Carry("elfcap", Thing("frogbin").UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds.Center);
        Assert.Equal((false, "ground"), (cap.ifDisposed, Holder("elfcap")));
    }

    [Fact]
    public void The_brush_paints_a_friends_eyelids_and_flies_back_to_the_dressing_table()
    {
        var friend = BringFriendTo(OnTheFloor(15));
        var (brush, head) = (Thing("eyelid_brush"), (TazuRoleView.RoleHead)BodyOf(friend).RoleUnitView!.MainBody.Head!);
        var (home, tipToFoot) = (brush.UnitView.TrsTazu.Position, brush.TrsDropRoot.Position - brush.UnitView.TrsTazu.Position);
        var finger = new Finger(World).TakeHold(brush).Carry((head.EyeRoot!.Position + tipToFoot).AsVector2());
        Do("wait 0.5");
        Assert.Contains(TazuRoleView.RoleHead.EyeShadowAnims, head.DBHead.Plays);
        finger.LetGo();
        Do("wait 1");
        Assert.True(Vector3.Distance(home, brush.UnitView.TrsTazu.Position) < 0.01f);
        Assert.All(head.OrganBody.Arms.Values, arm => Assert.Equal(arm.OrginZVal, MathF.IEEERemainder(arm.BodyRoot.OwnAngle, 360), 1f));
    }

    [Fact]
    public void A_baby_can_be_dressed_and_gives_its_hat_back()
    {
        const string Baby = "baby_hood";
        Enter(Nursery);
        GoTo(Belly(Baby).X);
        Give("pyjamas", Baby);
        Give("crown", Baby);
        Assert.Equal(["pyjamas", "crown"], WornBy(Baby));

        Carry("crown", OnTheFloor(Belly(Baby).X + 3));
        Assert.Equal(["pyjamas"], WornBy(Baby));
    }
}
