using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRolesManager;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Tests;

/// <summary>People in the rooms, and how they keep in step with their choices in the creator.</summary>
public class PeopleTests : MealTest
{
    const int Upstairs = 41, Downstairs = 40, Park = 21, PetHouse = 18, SewingBox = 23, GrownUp = 1001, Child = 1002;

    public PeopleTests() => Enter(Upstairs);

    static CustomCreatedRoleData Made =>
        (CustomCreatedRoleData)TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.CUSTOM_CRAETED_ROLE];

    static TazuHolderRoleHuman Person => Made.AllRoles.Single().RoleInstance!.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()!;

    static RoleGenData Choices => CreatedRoleUnitData.CreatedRoleGenDict[Person.Record.saveInd];

    static string[] Worn => [.. Person.RoleWears.Values.Select(wear => wear.TazuUnitCfg.unitName).Order()];

    static tazuBannerDetailItem Detail(string name) => DataManager.Instance.p_tazuBannerDetail!.Dict.Values.Last(row => row.name == name);

    static int Chosen(EBaseBannerType banner) => Choices.CreatedData[(int)banner].val1;

    /// <summary>Makes a person as the creator does, and stands it on the floor.</summary>
    void MakePerson(int look = GrownUp)
    {
        AddPerson(look);
        BringFriendTo(OnTheFloor(15), "human", tab: "nieren");
    }

    /// <summary>The person waits on the strip.</summary>
    static TazuHolderRoleHuman AddPerson(int look = GrownUp)
    {
        var id = CreatedRoleUnitData.GetNewIndex();
        CreatedRoleUnitData.CreatedRoleGenDict[id] = new(id, DataManager.Instance.GetCreatedRoleDataItemByID(look)!.defCreatedData);
        Made.AddNewHuman(id);
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(new((int)ERoleType.CUSTOM_CRAETED_ROLE, new() { AddRoles = [id] }));
        return Made.AllRoles.Last().RoleInstance!.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()!;
    }

    /// <param name="detail">Null takes the part off.</param>
    static void Choose(EBaseBannerType banner, string? detail, int colour = 0)
    {
        Choices.CreatedData[(int)banner] = new([detail == null ? 0 : Detail(detail).id, colour]);
        Made.UpdateHuman(Person.Record.saveInd);
    }

    static void Remove(TazuHolderRoleHuman? person = null)
    {
        var id = (person ?? Person).Record.saveInd;
        CreatedRoleUnitData.CreatedRoleGenDict.Remove(id);
        Made.RemoveHuman(id);
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(new((int)ERoleType.CUSTOM_CRAETED_ROLE, new() { RemoveRoles = [id] }));
    }

    static Vector2 OnPerson(float y) => Person.UnitView.TrsTazu.PointToWorld(new(0, y));

    [Fact]
    public void Twenty_live_on_the_strip_each_dressed_and_with_a_face_of_its_own_and_a_restart_makes_nothing_twice()
    {
        var (first, identities) = (Everybody(), TazuIndex.CreateNew(1).InsId);
        Assert.Equal(20, first.Distinct().Count());
        Reopen();
        Enter(Upstairs);
        Assert.Equal(first, Everybody());
        Assert.Equal(identities + 1, TazuIndex.CreateNew(1).InsId);

        static string[] Everybody() => [.. TazuHolderRoleNew.AllRoles.OfType<TazuHolderRoleHuman>().Select(Describe)];

        static string Describe(TazuHolderRoleHuman person)
        {
            Assert.Contains(ERoleWearType.Clothes, person.RoleWears.Keys);
            string?[] face = [.. new[] { "mei", "yan", "bizi", "zui" }.Select(slot => person.Head.Slot(slot)!.Display)];
            Assert.All(face, Assert.NotNull);
            var worn = person.RoleWears.Values.Select(wear => wear.UnitIndex);
            return $"{person.DefaultScale} {string.Join(' ', face)} {string.Join(' ', worn)}";
        }
    }

    [Theory]
    [InlineData(3, 20, 26)]
    [InlineData(4, 16, 16)]
    [InlineData(5, 26, 26)]
    [InlineData(6, 26, 26)]
    [InlineData(7, 27, 27)]
    public void The_lists_of_the_face_are_as_long_as_the_die_expects_and_fit_both_figures(int type, int least, int most)
    {
        var rows = DataManager.Instance.p_tazuBannerDetail!.Dict.Values.Where(row => row.bannerDetailType == type).ToList();
        Assert.InRange(rows.Count, least, most);
        Assert.All(rows, row => Assert.Equal(0, row.figureValidation));
    }

    [Fact]
    public void A_saved_world_never_gets_more_of_the_built_in_people()
    {
        var people = TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.INIT_CREATED_ROLE];
        people.ClearAll();
        people.LoadSaveData("null");
        Assert.Empty(people.AllRoles);
    }

    [Theory]
    [InlineData("pyjamas", "pyjamas")]
    [InlineData("bathrobe", null)]
    public void Clothes_from_a_wardrobe_push_the_own_ones_off_and_stay_on_until_the_creator_chooses_others_which_sends_them_home(
        string clothes, string? asOffered)
    {
        MakePerson();
        var (own, home) = (Chosen(EBaseBannerType.Clothes), Holder(clothes));
        Wear("human", clothes);
        Assert.Equal(asOffered == null ? 0 : Detail(asOffered).id, Chosen(EBaseBannerType.Clothes));

        Reopen();
        Enter(Upstairs);
        Assert.Contains(clothes, Worn);
        Choose(EBaseBannerType.Clothes, "toga");
        Do("wait 2");
        Assert.Equal(home, Holder(clothes));

        // Its old shirt still lies on the floor, and the creator knows it again
        if (Person.UnitInScene == null) BringFriendTo(OnTheFloor(15), "human", tab: "nieren");
        var shirt = "own_" + DataManager.Instance.GetTazuBannerDetailItemByID(own)!.name;
        Carry(shirt, OnPerson(0.6f));
        Assert.Contains(shirt, Worn);
        Assert.Equal(own, Chosen(EBaseBannerType.Clothes));
    }

    [Theory]
    [InlineData("socks")]
    [InlineData("slippers")]
    [InlineData("jumper")]
    public void Whoever_wears_only_a_jumper_or_something_on_the_feet_is_dressed_all_over(string garment)
    {
        MakePerson();
        Wear("human", garment);
        Assert.All(RoleWearView_Clothes.RoleSpArray, part =>
            Assert.NotNull(part.clothesRender(Person.RoleUnitView!.MainBody)!.Picture));
    }

    [Fact]
    public void Choosing_and_emptying_exchanges_only_what_has_changed()
    {
        MakePerson();
        var hair = Person.RoleWears[ERoleWearType.Hair];
        Choose(EBaseBannerType.Limb, "l_bionicarm");
        Choose(EBaseBannerType.Tatoo, "freckles");
        var (arm, leg) = (Person.RoleUnitView!.MainBody.Arms.GetAt(0).Value, Person.RoleUnitView.MainBody.Legs.GetAt(1).Value);
        Assert.False(arm.BodyPartRenderer!.Enabled);

        Choose(EBaseBannerType.Clothes, "toga");
        Assert.False(arm.BodyPartRenderer.Enabled);    // taking clothes off doesn't bring the bare arm back
        Assert.False(arm.ClothesRender!.Enabled);    // and the new sleeve doesn't hide the worn one

        Choose(EBaseBannerType.Limb, "r_legcast");
        Assert.Equal((true, false), (arm.BodyPartRenderer.Enabled, leg.BodyPartRenderer!.Enabled));
        Assert.Equal((true, false), (arm.ClothesRender.Enabled, leg.ClothesRender!.Enabled));
        Assert.Null(arm.LimbNode!.Picture);

        Choose(EBaseBannerType.Limb, null);
        Choose(EBaseBannerType.Tatoo, null);
        Assert.Equal([ERoleWearType.Clothes, ERoleWearType.Hair], Person.RoleWears.Keys.Order());
        Assert.Equal(2, Person.Record.roleWears.Count);
        Assert.Null(Person.Head.Slot("lianhuawen")!.Display);
        Assert.Same(hair, Person.RoleWears[ERoleWearType.Hair]);
    }

    [Fact]
    public void Hearing_aids_stay_on_when_glasses_of_the_same_list_have_been_on_and_off()
    {
        MakePerson();
        Choose(EBaseBannerType.Decorate, "hearingaids");
        Wear("human", "roundglasses");
        TakeOff("human", ERoleWearType.Eye);
        Choose(EBaseBannerType.Clothes, "toga");
        Assert.Contains("own_hearingaids", Worn);

        Wear("human", "roundglasses");
        Choose(EBaseBannerType.Decorate, null);
        Assert.Equal([ERoleWearType.Clothes, ERoleWearType.Hair], Person.RoleWears.Keys.Order());
        Assert.Equal(0, Chosen(EBaseBannerType.Decorate));
    }

    [Fact]
    public void A_finger_pulls_off_a_beard_but_never_the_hair_and_no_animal_wears_it()
    {
        MakePerson();
        Choose(EBaseBannerType.Beard, "full", colour: 802);
        var beard = Person.RoleWears[ERoleWearType.Beard];
        var dog = BringFriendTo(OnTheFloor(11), "dog");

        new Finger(World).Press(OnScreen(new(OnPerson(2.6f), 0))).Move(OnScreen(new(15.5f, -1.6f, 0))).LetGo();
        Do("wait 1");
        Assert.Equal(3, Person.RoleWears.Count);

        var finger = new Finger(World).Press(OnScreen(new(OnPerson(1.45f), 0)));
        finger.Move(finger.Place - new Vector2(0, 60)).Move(OnScreen(new(Thing(dog).Place() + Vector2.UnitY, 0))).LetGo();
        Do("wait 1");
        Assert.Equal((0, null), (Chosen(EBaseBannerType.Beard), Person.Head.Slot("huzi5")!.Display));
        Assert.Empty(The<TazuHolderRoleNew>(dog).RoleWears);

        Carry(beard.TazuUnitCfg.unitName, OnPerson(1));
        Assert.Equal((Detail("full").id, 802), (Chosen(EBaseBannerType.Beard), Choices.CreatedData[(int)EBaseBannerType.Beard].val2));
    }

    /// <summary>A place on the frontmost part of something worn: the middle of its left half, or of the left one of a pair.</summary>
    Vector2 PlaceOfWorn(string who, ERoleWearType type)
    {
        var (body, worn) = (The<TazuHolderRoleNew>(who), The<TazuHolderRoleNew>(who).RoleWears[type].WearData!.RoleWearView!);
        var foot = body.UnitView.TrsTazu.Position.AsVector2();
        var points = Enumerable.Range(0, 60 * 120).Select(i => foot + new Vector2(i / 120 - 30, i % 120) * 0.025f)
            .Where(point => worn.CanRemoveWearFromRoleByPos(body.RoleUnitView!.MainBody, new(point, 0), out var layer)
                && layer == worn.GetRemoveFromRoleSortLayer())
            .ToList();
        var leftHalf = points[..(points.Count / 2)];
        return leftHalf.Aggregate((sum, point) => sum + point) / leftHalf.Count;
    }

    /// <summary>Presses on a person, draws the finger away in steps, and says what the person still wears.</summary>
    string[] Pull(string who, Vector2 from, Vector2 way)
    {
        var finger = new Finger(World).Press(OnScreen(new(from, 0)));
        for (var i = 0; i < 20; i++) finger.Move(finger.Place + 15 * way);
        finger.LetGo();
        Do("wait 1");
        return [.. The<TazuHolderRoleNew>(who).RoleWears.Keys.Select(type => $"{type}")];
    }

    [Theory]
    [InlineData("arun", ERoleWearType.LeftLeg)]
    [InlineData("finn", ERoleWearType.Earring)]
    [InlineData("otis", ERoleWearType.Beard)]
    public void A_finger_on_what_is_worn_pulls_it_off_and_the_friend_stays(string who, ERoleWearType part)
    {
        Enter(Downstairs);
        BringFriendTo(OnTheFloor(6), who, "people");
        var place = Thing(who).Place();
        Assert.DoesNotContain($"{part}", Pull(who, PlaceOfWorn(who, part), Vector2.UnitX));
        Assert.Equal(place, Thing(who).Place());
    }

    [Fact]
    public void By_the_face_a_friend_is_carried_with_hearing_aids_on()
    {
        Enter(Downstairs);
        BringFriendTo(OnTheFloor(6), "finn", "people");
        var place = Thing("finn").Place();
        Assert.Contains("Earring", Pull("finn", The<TazuHolderRoleNew>("finn").Face!.Value, Vector2.UnitX));
        Assert.NotEqual(place, Thing("finn").Place());
    }

    [Fact]
    public void Nothing_for_the_head_or_the_ears_comes_off_by_the_nose_but_the_helmet_in_front_of_it()
    {
        Enter(Downstairs);
        BringFriendTo(OnTheFloor(6), "amara", "people");
        var body = The<TazuHolderRoleNew>("amara");
        var head = body.RoleUnitView!.MainBody!.Head!;
        List<string> comesOff = [];
        foreach (var row in DataManager.Instance.p_tazuUnit!.Dict.Values.Where(row => row.behaviourID.Any(IsGarment)).ToList())
        {
            var unit = body.WearRolePossession(row.id, EPlacerHandleType.Wear)!;
            var nose = (head.EyeRoot!.Position + head.MouseRoot!.Position) / 2;
            if (unit.GetTargetBehaviourDecorator<TazuPlacerRoleRelated_RoleWear>()!.WearData is
                { WearType: ERoleWearType.Head or ERoleWearType.Wig or ERoleWearType.Earring, RoleWearView: { } worn }
                && worn.CanRemoveWearFromRoleByPos(body.RoleUnitView.MainBody, nose, out var layer)
                && layer > TazuRoleView.ERoleSortLayer.MainHead) comesOff.Add(row.unitName);
            Manager.DeleteUnit(unit.UnitIndex);
        }
        Assert.Equal(["spacehelmet"], comesOff);

        static bool IsGarment(int id) => NamedClasses.OfBehaviour(id)?.IsAssignableTo(typeof(TazuPlacerRoleRelated_RoleWear)) == true;
    }

    [Fact]
    public void A_helmet_comes_off_by_its_glass_too()
    {
        Enter(13);
        BringFriendTo(OnTheFloor(16), "hana", "people");
        Drop(Thing("spacehelmet"), Part("hana", TazuRoleView.EBodyColliderType.Head));
        Assert.Equal("hana", Holder("spacehelmet"));
        Assert.DoesNotContain("Head", Pull("hana", Part("hana", TazuRoleView.EBodyColliderType.Eye), Vector2.UnitX));
    }

    [Fact]
    public void A_garment_that_no_reset_takes_is_deleted_when_it_is_exchanged()
    {
        MakePerson();
        var hats = DataManager.Instance.GetTazuUnitItemByID(Detail("cap").relatedIntVal)!;
        var stubborn = new tazuUnitItem
        {
            id = hats.id,
            unitAssetID = hats.unitAssetID,
            behaviourID = [.. hats.behaviourID.Where(id => NamedClasses.OfBehaviour(id) != typeof(TazuRollbackDefault))],
        };
        var hat = TazuInteractUtils.Instance.GenerateNewUnit(stubborn, Manager.CurScene, null, ifSceneUnit: true)!;
        Events.SET_PLACER_ON_ROLE.Send(new() { roleInd = Person.UnitIndex, unitInd = hat.UnitIndex, handleType = EPlacerHandleType.Wear });
        Assert.Contains(hat.UnitIndex.InsId, Person.Record.roleWears);

        Choose(EBaseBannerType.Hat, "beret");
        Assert.True(hat.ifDisposed);
        Assert.DoesNotContain(hat.UnitIndex.InsId, Person.Record.roleWears);
    }

    [Fact]
    public void No_bin_takes_a_person()
    {
        MakePerson();
        var bins = TazuHolderDecorator.AllHolders.Where(holder => holder.HolderType == EHolderType.Dustbin).ToList();
        Assert.NotEmpty(bins);
        Assert.All(bins, bin => Assert.False(bin.CanPlacerPutOnThisHolder(The<TazuPlacerRole>("human"), out _)));
    }

    [Fact]
    public void A_child_grows_with_its_feet_where_they_were()
    {
        MakePerson(Child);
        var (view, feet, floor) = (Person.UnitView.TrsTazu, Person.TrsDropRoot.Position, Holder("human"));
        Assert.Equal(0.7f, view.Scale.Y, 0.001);
        Choose(EBaseBannerType.Figure, "grownup", colour: 101);
        Do("wait 1");
        Assert.Equal(1, view.Scale.Y, 0.001);
        Assert.Equal(floor, Holder("human"));
        Assert.True(Vector3.Distance(feet, Person.TrsDropRoot.Position) < 0.01f);
    }

    [Fact]
    public void A_child_sleeps_with_its_chin_where_a_grown_up_has_it()
    {
        MakePerson();
        var bed = TazuHolderDecorator.AllHolders.OfType<TazuHolderBed_Quilt>().First();
        Events.START_MOVE_DRAGGER.Send(Person.UnitIndex);
        bed.SetPlacerOnHolder(The<TazuPlacerRole>("human"), HoldId.Point, Vector3.Zero, ifOrder: true, ifImmediately: false);
        Do("wait 1");
        var chin = OnPerson(1.42f);
        Choose(EBaseBannerType.Figure, "child", colour: 101);
        Do("wait 1");
        Assert.True(Person.RoleUnitView!.MainBody.IfLying);
        Assert.InRange(Vector2.Distance(chin, OnPerson(1.42f)), 0, 0.02f);
    }

    [Theory]
    [InlineData("room")]
    [InlineData("strip")]
    [InlineData("elsewhere")]
    public void What_a_removed_person_carried_goes_home(string where)
    {
        MakePerson();
        var homes = (Holder("crown"), Holder("teddy"));
        Carry("crown", OnPerson(2));
        Carry("teddy", Part("human", TazuRoleView.EBodyColliderType.LeftHand) - new Vector2(0.2f, 0));
        Assert.Equal(("human", "human"), (Holder("crown"), Holder("teddy")));
        var own = Person.RoleWears[ERoleWearType.Hair];

        if (where == "strip") Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(Person.UnitIndex);
        if (where == "elsewhere") Enter(Downstairs);
        Remove();
        Do("wait 2");
        Assert.True(own.ifDisposed);
        if (where != "elsewhere") Assert.Equal(homes, (Holder("crown"), Holder("teddy")));

        Reopen();
        Enter(Upstairs);
        Assert.Empty(Made.AllRoles);
        Assert.Equal(homes, (Holder("crown"), Holder("teddy")));
    }

    [Theory]
    [InlineData("room")]
    [InlineData("strip")]
    public void A_crown_that_somebody_else_who_was_made_has_lent_to_a_removed_person_is_in_the_room(string where)
    {
        MakePerson();
        Choose(EBaseBannerType.Hat, "crown");
        var crown = Person.RoleWears[ERoleWearType.Head].UnitIndex;
        var borrower = AddPerson();
        BringFriendTo(OnTheFloor(11), "human", tab: "nieren");
        Events.START_MOVE_DRAGGER.Send(crown);
        Events.SET_PLACER_ON_ROLE.Send(new() { roleInd = borrower.UnitIndex, unitInd = crown, handleType = EPlacerHandleType.LeftHand });
        Assert.Equal(borrower.UnitIndex, Manager.UnitOf(crown.InsId)!.Holder()!.UnitIndex);

        if (where == "strip") Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(borrower.UnitIndex);
        Remove(borrower);
        for (var day = 0; day < 2; day++)
        {
            Do("wait 2");
            Assert.IsAssignableFrom<TazuHolderDropperCatcherBase>(Manager.UnitOf(crown.InsId)?.Holder());
            Assert.Contains(Person.UnitIndex, Made.AllRoles.Select(role => role.RoleInstance!.UnitIndex));
            Reopen();
            Enter(Upstairs);
        }
    }

    [Theory]
    [InlineData("snapshot", EPlacerHandleType.LeftHand)]
    [InlineData("knitted_poncho", EPlacerHandleType.Wear)]
    public void What_was_made_in_play_stays_when_the_person_who_has_it_is_removed(string name, EPlacerHandleType place)
    {
        MakePerson();
        var id = DataManager.Instance.p_tazuUnit!.Dict.Values.First(unit => unit.unitName == name).id;
        var made = TazuInteractUtils.Instance.GenerateSceneUnit(id, Manager.CurScene)!.UnitIndex;
        Events.SET_PLACER_ON_ROLE.Send(new() { roleInd = Person.UnitIndex, unitInd = made, handleType = place });
        Assert.Equal("human", Holder(name));

        Remove();
        Reopen();
        Enter(Upstairs);
        Assert.IsAssignableFrom<TazuHolderDropperCatcherBase>(Manager.UnitOf(made.InsId)?.Holder());
    }

    [Theory]
    [InlineData("hilda", ERoleWearType.Eye)]
    [InlineData("otis", ERoleWearType.Beard)]
    [InlineData("arun", ERoleWearType.LeftLeg)]
    public void What_people_own_comes_back_to_them_from_a_bin(string name, ERoleWearType type)
    {
        BringFriendTo(OnTheFloor(15), name, tab: "people");
        var own = TakeOff(name, type);
        Bin(own);
        Assert.Equal(own, WornBy(name)[type].UnitIndex);

        TakeOff(name, type);
        Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(Thing(name).UnitIndex);
        Bin(own);
        Reopen();
        Enter(Upstairs);
        BringFriendTo(OnTheFloor(15), name, tab: "people");
        Assert.Equal(own, WornBy(name)[type].UnitIndex);
    }

    [Fact]
    public void What_people_own_waits_in_a_bin_until_its_place_is_free()
    {
        BringFriendTo(OnTheFloor(15), "hilda", tab: "people");
        var glasses = TakeOff("hilda", ERoleWearType.Eye);
        Wear("hilda", "sleepmask");
        Bin(glasses);
        Assert.Equal("sleepmask", WornBy("hilda")[ERoleWearType.Eye].TazuUnitCfg.unitName);

        Reopen();
        Enter(Upstairs);
        Assert.Equal("sleepmask", WornBy("hilda")[ERoleWearType.Eye].TazuUnitCfg.unitName);
        TakeOff("hilda", ERoleWearType.Eye);
        Enter(Downstairs);
        Enter(Upstairs);
        Assert.Equal(glasses, WornBy("hilda")[ERoleWearType.Eye].UnitIndex);
    }

    [Fact]
    public void An_own_shirt_in_a_bin_lies_at_its_owners_feet_the_next_day()
    {
        BringFriendTo(OnTheFloor(15), "hilda", tab: "people");
        var shirt = WornBy("hilda")[ERoleWearType.Clothes].UnitIndex;
        Wear("hilda", "pyjamas");
        Bin(shirt);
        Assert.Null(Manager.UnitOf(shirt.InsId));
        for (var day = 0; day < 2; day++)
        {
            Reopen();
            Enter(Upstairs);
            Do("wait 1");
            Assert.Equal("pyjamas", WornBy("hilda")[ERoleWearType.Clothes].TazuUnitCfg.unitName);
            Assert.Equal(Thing("hilda").Holder(), Manager.UnitOf(shirt.InsId)?.Holder());
        }
    }

    /// <summary>People lie down slowly, also when their room is entered, and the shirt comes in the meantime.</summary>
    [Fact]
    public void An_own_shirt_also_comes_back_to_somebody_who_sleeps_on_the_sofa()
    {
        BringFriendTo(OnTheFloor(15), "hilda", tab: "people");
        var shirt = WornBy("hilda")[ERoleWearType.Clothes].UnitIndex;
        Wear("hilda", "pyjamas");
        Bin(shirt);
        Enter(Downstairs);
        BringFriendTo(SeatOf("sofa_nap"), "hilda", tab: "people");
        Assert.Equal("sofa_nap", Holder("hilda"));

        Reopen();
        Enter(Downstairs);
        Do("wait 1");
        Assert.InRange(Vector2.Distance(Thing("sofa").Place(), Manager.UnitOf(shirt.InsId)!.Place()), 0, 3);
    }

    [Fact]
    public void No_hair_and_no_ribbon_hangs_in_the_air_below_a_turban()
    {
        const int Hairs = 3, AnyColour = 301;
        const float Slack = 0.25f;    // for a tilted head
        MakePerson();
        Choose(EBaseBannerType.Hat, "turban");
        foreach (var hair in DataManager.Instance.p_tazuBannerDetail!.Dict.Values.Where(row => row.bannerDetailType == Hairs))
        {
            if (hair.name == "hijab") continue;    // lies on the shoulders
            Choices.CreatedData[(int)EBaseBannerType.Hair] = new([hair.id, AnyColour]);
            Made.UpdateHuman(Person.Record.saveInd);
            var seen = Person.RoleWears[ERoleWearType.Hair].UnitView.TrsTazu.GetAllBelow<Sprite>().Where(sprite => sprite.Enabled);
            Assert.All(seen, part => Assert.True(part.Bounds.Min.Y > OnPerson(1.42f).Y - Slack, hair.name));
        }
    }

    [Theory]
    [InlineData(Upstairs, "turtle_stool")]
    [InlineData(Park, "thwart2")]
    [InlineData(PetHouse, "pebble1")]    // with a lap, on which things lie
    public void Who_changes_clothes_on_a_seat_stays_there(int scene, string seat)
    {
        Enter(scene);
        BringFriendTo(SeatOf(seat), "hilda", tab: "people");
        Assert.Equal(seat, Holder("hilda"));
        var shirt = WornBy("hilda")[ERoleWearType.Clothes].TazuUnitCfg.unitName;
        TazuInteractUtils.Instance.GenerateSceneUnit(Detail("toga").relatedIntVal, Manager.CurScene);
        Wear("hilda", "own_toga");
        Assert.Equal("own_toga", WornBy("hilda")[ERoleWearType.Clothes].TazuUnitCfg.unitName);
        Assert.Equal(seat, Holder("hilda"));
        Assert.IsAssignableFrom<TazuHolderDropperCatcherBase>(Thing(shirt).Holder());
    }

    [Theory]
    [InlineData(Downstairs, -7.6f, -3.6f, "ground")]    // along the wall
    [InlineData(SewingBox, 13.2f, -3.5f, "coral_table")]    // or they would hide the friend who has changed clothes there
    public void Clothes_are_folded_wherever_friends_can_stand(int scene, float x, float y, string holder)
    {
        Enter(scene);
        GoTo(x);
        TazuInteractUtils.Instance.GenerateSceneUnit(Detail("toga").relatedIntVal, Manager.CurScene);
        Drop(Thing("own_toga"), new(x, y));
        var look = NodeOf("own_toga", "wear").Get<Sprite>()!.Picture!.Address;
        Assert.Equal((holder, "folded"), (Holder("own_toga"), Path.GetFileName(look)));
    }

    static OrderedDictionary<ERoleWearType, TazuPlacerRoleRelated_RoleWear> WornBy(string name) => The<TazuHolderRoleNew>(name).RoleWears;

    TazuIndex TakeOff(string name, ERoleWearType type)
    {
        var garment = WornBy(name)[type].UnitIndex;
        Events.START_MOVE_DRAGGER.Send(garment);
        Manager.UnitOf(garment.InsId)!.UnitView.TrsTazu.Position = Thing(name).UnitView.TrsTazu.Position + new Vector3(2, 1, 0);
        Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(garment);
        Do("wait 1");
        Assert.False(WornBy(name).ContainsKey(type));
        return garment;
    }

    void Wear(string name, string garment)
    {
        Events.START_MOVE_DRAGGER.Send(Thing(garment).UnitIndex);
        Events.SET_PLACER_ON_ROLE.Send(new()
        {
            roleInd = Thing(name).UnitIndex,
            unitInd = Thing(garment).UnitIndex,
            handleType = EPlacerHandleType.Wear,
            ifDrop = true,
        });
        Do("wait 1");
    }

    void Bin(TazuIndex thing)
    {
        var bin = TazuHolderDecorator.AllHolders.OfType<TazuHolderDustbin>().First();
        Carry(Manager.UnitOf(thing.InsId)!, OnTop(bin.TazuUnitCfg.unitName));
    }

    [Fact]
    public void Those_who_wait_are_not_animated_in_a_room_nor_in_the_town()
    {
        Assert.All(TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == null), AssertStill);
        Do("tap tl/btn_back");
        Do("wait 10");
        Assert.All(TazuHolderRoleNew.AllRoles.OfType<TazuHolderRoleHuman>(), AssertStill);

        static void AssertStill(TazuHolderRoleNew role) =>
            Assert.False(role.UnitView.TrsTazu.ActiveInTree || role.RoleUnitView!.ifOpenMoveInertiaEffect);
    }
}
