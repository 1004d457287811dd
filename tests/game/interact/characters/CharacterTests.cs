/*
 * Checks what a character does when it is carried, given things, fed, seated, put to sleep and
 * hung up, and what of this is saved. The constructor builds a room, things with different placer
 * rows, and two animals that wait on the strip outside the scene. BringBear or BringFox sets one
 * of them at Standing, and helpers such as Give and SitDown count from that spot, so an animal has
 * to be there before they are used. Reopen loads the saved state again, after which the room must
 * be entered and the animal brought anew.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A room with a bear, a fox on the strip, and things to give them.</summary>
public class CharacterTests : PlayTest
{
    const int Room = 1, Floor = 101, Apple = 102, Cup = 103, Crown = 104, Sofa = 105, Stick = 106;
    const int BearUnit = 111001, FoxUnit = 111002, Laugh = 7114, Munch = 7314;

    /// <summary>
    /// The top edge of the floor, whose centre is at -4 and whose height is 2.
    /// </summary>
    static readonly Vector2 Standing = new(0, -3);

    // Its parts, seen from where it stands
    static readonly Vector2 LeftHand = new(-0.85f, 0.8f), RightHand = new(0.85f, 0.8f), Mouth = new(0, 1.3f), Crest = new(0, 2.8f);

    public CharacterTests()
    {
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        // The floor holds the apple by default, 3 right and 7 up from its own place: -4 + 7 puts
        // it at 3,3. That is why the scene's list leaves the apple out, and where it returns after
        // it is eaten.
        Toys.Add(new tazuHolderBehaviourItem
        {
            id = 2008001,
            holdAreaType = HoldId.Polygon,
            TriggerAreaId = 1,
            containedNum = -1,
            defaultHoldedPlacers = [$"{Apple}:2|3,7,0"],
        });
        Toys.Unit(Floor, "floor", new(0, -4), new(30, 2), [2008001]);
        Toys.Unit(Apple, "apple", new(3, 3), new(0.5f), [3004001, 5002001, 10001001, 9001001]);
        Toys.Unit(Cup, "cup", new(-3, 3), new(0.5f), [3004001, 5002002]);
        Toys.Unit(Crown, "crown", new(5, 3), new(0.5f), [3004001, 5002003]);
        Toys.Add(new tazuHolderBehaviourItem { id = 2007001, holdAreaType = HoldId.Point, TriggerAreaId = 1, containedNum = -1 });
        Toys.Unit(Sofa, "sofa", new(-6, -3), new(3, 0.5f), [2007001, 3004001, 5002002, 9001001]);
        Toys.Scene(Room, Floor, Cup, Crown, Sofa);
        Toys.Add(new tazuDraggerBehaviourItem { id = 3004001 });
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        int[] anywhere = [HoldId.Point, HoldId.Polygon];
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001, holdAreaType = anywhere });
        // Here 0 is the value that allows eating: the apple has this row and gets eaten, while the
        // cup's row leaves the field alone and the cup is refused.
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002001, holdAreaType = anywhere, ifEatable = 0 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002002, holdAreaType = anywhere });
        // In the same way ifHead = 0 lets the crown go on the head.
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002003, holdAreaType = anywhere, ifHead = 0 });
        Toys.Draw("effects/dream", default);
        Toys.Add(new tazuEffectItem { id = GameConfig.EFF_SLEEP, effPath = "effects/dream", effDuration = "Infinity" });
        Toys.Sound(Laugh);
        Toys.Sound(Munch);
        // Has to come before the bear is made, as the bear is to laugh and munch with these
        // sounds.
        Toys.Wear("DraggerRole", ("lifted", $"{Laugh}"), ("eats", $"{Munch}"));
        Toys.Animal(11, BearUnit, "bear");
        // No scene lists the stick; it comes into the game through the fox's row, as the thing in
        // its right hand.
        Toys.Unit(Stick, "stick", default, new(0.5f), [3004001, 5002002]);
        Toys.Animal(12, FoxUnit, "fox", inRightHand: Stick);
        Open();
        Enter(Room);
    }

    /// <summary>
    /// Looked up at each use, because Reopen may leave other role objects in the list than the ones
    /// a field would have kept.
    /// </summary>
    static TazuHolderRoleNew Bear => TazuHolderRoleNew.AllRoles.Find(role => role.TazuUnitCfg.id == BearUnit)!;

    static TazuRoleView.RoleBody Body => (TazuRoleView.RoleBody)Bear.RoleUnitView!.MainBody;

    static TazuRoleView.RoleHead Face => (TazuRoleView.RoleHead)Body.Head!;

    /// <summary>
    /// Needs an entered room. It has to be called again after each Reopen and Enter, since the
    /// tests expect the bear at Standing.
    /// </summary>
    void BringBear()
    {
        Game.AddRoleBaseDataToScene(Bear.Outermost, Game.CurScene!);
        Bear.UnitView.TrsTazu.Position = new Vector3(Standing, 0);
        World.Tick();
    }

    /// <summary>Drags a thing to a part of the bear. The finger has it by its lower edge.</summary>
    void Give(int thing, Vector2 part) => Drag(Unit(thing), Standing + part - new Vector2(0, 0.275f));

    /// <summary>
    /// Row ids in the order left hand, right hand, head, with null for an empty place.
    /// </summary>
    static int?[] Carried => [Bear.LefthandItem?.TazuUnitCfg.id, Bear.RighthandItem?.TazuUnitCfg.id, Bear.HeadItem?.TazuUnitCfg.id];

    /// <summary>
    /// The drag can end without the finger: through a lock on the dragger or through a forced end.
    /// In both cases the bear has to fall where it was, at x 2, although the finger goes on to -4.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_character_that_is_taken_out_of_the_hand_lands_and_stays_behind(bool isLocked)
    {
        BringBear();
        var finger = Finger(1).Touch(Bear).Move(OnScreen(new(2, 1)));
        if (isLocked) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(Bear.UnitIndex, false));
        else Send(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, new(Bear.UnitIndex, 1));
        finger.Move(OnScreen(new(-4, 1))).LetGo();
        Ticks(90);
        Assert.Equal(Floor, Bear.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder?.TazuUnitCfg.id);
        Assert.Equal(2, Bear.UnitView.TrsTazu.Position.X, 1);
    }

    [Fact]
    public void It_laughs_when_it_is_picked_up_and_munches_after_the_bite()
    {
        BringBear();
        Drag(Standing + new Vector2(0, 0.5f), new(2, -3));
        Assert.Equal([Laugh], Sounds);
        Ticks(90);
        // Carries the bear back to Standing, where Give looks for its mouth. The wait after it
        // lets the second laugh end, so that the empty list below shows that the bite itself is
        // silent.
        Drag(Standing + new Vector2(2, 0.5f), new(0, -3));
        Ticks(90);

        Give(Apple, Mouth);
        Assert.Empty(Sounds);
        Ticks(35);
        Assert.Equal([Munch], Sounds);
    }

    [Fact]
    public void What_it_gets_outside_all_scenes_is_saved()
    {
        // The bear is still on the strip here, as BringBear was not called; the gift must be saved
        // without a scene around its owner.
        Bear.WearRolePossession(Cup, EPlacerHandleType.LeftHand);
        Reopen();
        Assert.Equal([Cup, null, null], Carried);
    }

    [Fact]
    public void It_begins_with_what_its_row_gives_it_and_gets_that_only_once()
    {
        static TazuHolderRoleNew Fox() => TazuHolderRoleNew.AllRoles.Single(role => role.TazuUnitCfg.id == FoxUnit);
        // Keeps the whole index and not just the row id, which a second, newly made stick would
        // share.
        var stick = Fox().RighthandItem?.UnitIndex;
        Assert.Equal(Stick, stick?.Uid);

        Reopen();
        Assert.Equal(stick, Fox().RighthandItem?.UnitIndex);
    }

    [Fact]
    public void It_takes_what_it_is_given_and_has_it_the_next_day()
    {
        BringBear();
        Give(Cup, LeftHand);
        Give(Apple, RightHand);
        Give(Crown, Crest);
        Assert.Equal([Cup, Apple, Crown], Carried);

        // The apple moves from the right hand to the left, which is taken: the cup falls to the
        // floor and the right hand is left empty.
        Give(Apple, LeftHand);
        Ticks(90);
        Assert.Equal([Apple, null, Crown], Carried);
        Assert.Equal(Floor, HolderOf(Cup));

        Reopen();
        Assert.Equal([Apple, null, Crown], Carried);
        Enter(Room);
        BringBear();
        // After loading, a thing in the bear's hand must belong to the scene the bear was brought
        // to, or it could not be dragged out of the hand.
        Assert.Same(Game.CurScene, Unit(Apple).UnitInScene);
        Drag(Unit(Apple), new(5, 0));
        Ticks(90);
        Assert.Equal([null, null, Crown], Carried);
        Assert.Equal(Floor, HolderOf(Apple));
    }

    [Fact]
    public void What_a_finger_has_taken_from_its_hand_is_saved_in_that_hand()
    {
        BringBear();
        Give(Apple, LeftHand);
        Ticks(30);
        // The finger doesn't let go, so the save happens while the apple is in the air and in no
        // hand. The saved state must still name the left hand, the last place that held it.
        Finger().Press(OnScreen(PlaceOf(Unit(Apple)))).Move(OnScreen(new(5, 0)));
        Assert.Equal([null, null, null], Carried);
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        Restart();
        Open();
        Assert.Equal([Apple, null, null], Carried);
    }

    /// <summary>
    /// Null means that nothing holds the unit. The row must have a placer behaviour.
    /// </summary>
    static int? HolderOf(int row) => Unit(row).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder?.TazuUnitCfg.id;

    /// <summary>
    /// Sets the fox at the same spot as the bear, so the bear must have been moved away first;
    /// otherwise the next drag from there could take hold of either.
    /// </summary>
    void BringFox()
    {
        var fox = TazuHolderRoleNew.AllRoles.Find(role => role.TazuUnitCfg.id == FoxUnit)!.Outermost;
        Game.AddRoleBaseDataToScene(fox, Game.CurScene!);
        fox.UnitView.TrsTazu.Position = new Vector3(Standing, 0);
    }

    /// <summary>
    /// Takes whoever is at Standing, half a unit above its feet, and drops it on the sofa. The same
    /// call therefore seats the bear first and the fox later.
    /// </summary>
    void SitDown()
    {
        Drag(Standing + new Vector2(0, 0.5f), PlaceOf(Unit(Sofa)));
        Ticks(90);
    }

    [Fact]
    public void Who_sits_on_a_seat_makes_room_for_the_newcomer()
    {
        BringBear();
        SitDown();
        BringFox();
        SitDown();
        Assert.Equal((Sofa, Floor), (HolderOf(FoxUnit), HolderOf(BearUnit)));
    }

    [Fact]
    public void Two_who_fall_to_the_same_spot_stand_side_by_side()
    {
        BringBear();
        // Both are dropped from the same point, so only a push aside on landing can keep them at
        // least 1.1 apart.
        Drag(Standing + new Vector2(0, 0.5f), new(2, 1));
        Ticks(90);
        BringFox();
        Drag(Standing + new Vector2(0, 0.5f), new(2, 1));
        Ticks(90);
        Assert.Equal((Floor, Floor), (HolderOf(FoxUnit), HolderOf(BearUnit)));
        Assert.InRange(MathF.Abs(PlaceOf(Unit(FoxUnit)).X - PlaceOf(Unit(BearUnit)).X), 1.1f, 2);
    }

    [Fact]
    public void Who_sits_on_a_sofa_is_not_lost_with_it()
    {
        BringBear();
        SitDown();
        Assert.Equal(Sofa, HolderOf(BearUnit));

        BringFox();
        // The sofa is 3 wide, so 1.3 right of its centre is still on it but clear of the bear in
        // the middle. The fox must refuse the loaded sofa, which lands on the floor with the bear
        // still seated.
        Drag(PlaceOf(Unit(Sofa)) + new Vector2(1.3f, 0), Standing + RightHand - new Vector2(0, 0.275f));
        Ticks(90);
        Assert.Equal((Floor, Sofa), (HolderOf(Sofa), HolderOf(BearUnit)));    // too much for the hand of a fox

        // The sofa leaves the scene while it holds the bear, which must drop to the floor and not
        // vanish along with it.
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(Sofa).UnitIndex);
        Ticks(90);
        Assert.DoesNotContain(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.id == Sofa);
        Assert.Equal(Floor, HolderOf(BearUnit));
    }

    [Fact]
    public void What_it_brings_from_the_strip_remembers_what_is_put_on_it()
    {
        BringBear();
        // Empty, the sofa does fit into a hand. It is saved there, put back on the floor the next
        // day, and must then work as a holder whose contents are saved again.
        Drag(PlaceOf(Unit(Sofa)) + new Vector2(1.3f, 0), Standing + RightHand - new Vector2(0, 0.275f));
        Assert.Contains(Sofa, Carried);
        Reopen();
        Enter(Room);
        BringBear();
        Drag(Unit(Sofa), new(5, -3.5f));
        Ticks(90);
        Drag(Unit(Apple), PlaceOf(Unit(Sofa)) - new Vector2(0, 0.275f));
        Ticks(90);
        Assert.Equal((Floor, Sofa), (HolderOf(Sofa), HolderOf(Apple)));

        Reopen();
        Enter(Room);
        Assert.Equal((Floor, Sofa), (HolderOf(Sofa), HolderOf(Apple)));
    }

    [Fact]
    public void It_eats_what_is_held_to_its_mouth_and_laughs()
    {
        BringBear();
        var eaten = new List<TazuIndex>();
        // Collects the index of each unit reported as eaten; the event carries it as the key of a
        // pair.
        GameEventDispatcher.Instance.addEventListener(EGameEvent.TRIGGER_UNIT_BEEN_EATEN,
            record => eaten.Add(((DKValue<TazuIndex, TazuRoleView.IBody>)record.data!).key));
        Give(Apple, Mouth);
        Assert.True(Face.IsEating);
        // Eating goes in steps: after 20 ticks the apple is shrunk to nothing but not yet
        // reported, after 95 the event has come and the face plays xiao, and 40 ticks later it is
        // back at moren.
        Ticks(20);
        Assert.Equal(Vector3.Zero, Unit(Apple).UnitView.TrsTazu.LocalScale);
        Assert.Empty(eaten);
        Ticks(75);
        Assert.Equal([Unit(Apple).UnitIndex], eaten);
        Assert.Equal((false, "xiao"), (Face.IsEating, Face.DBHead.LastClip));
        Ticks(40);
        Assert.Equal("moren", Face.DBHead.LastClip);
        Assert.Equal([null, null, null], Carried);
        Assert.Equal(new Vector2(3, 3), PlaceOf(Unit(Apple)));    // back at its default place, and whole
        Assert.Equal(Vector3.One, Unit(Apple).UnitView.TrsTazu.LocalScale);

        Give(Cup, Mouth);    // nothing to eat, and its hands are elsewhere
        Ticks(90);
        Assert.Equal((false, Floor), (Face.IsEating, HolderOf(Cup)));
    }

    [Fact]
    public void What_it_wears_and_carries_lies_between_its_own_parts()
    {
        BringBear();
        Give(Crown, Crest);
        Give(Cup, RightHand);
        Bear.Outermost.ReOrder(100, ifSaveOrder: true);
        var view = Bear.UnitView.TrsTazu;
        // Fails with a null reference if the part is missing or has no renderer.
        int Order(string part) => view.Find(part)!.Get<Renderer>()!.Order;
        int[] fromBack =
        [
            Order("bodyRoot/body/l_arm/unit"), Order("bodyRoot/body/r_leg/unit"),
            Order("bodyRoot/body/body/tail"), Order("bodyRoot/body/body/unit"),
            Order("bodyRoot/head/db_head"), Unit(Cup).RenderOrder.OrderMax, Unit(Crown).RenderOrder.OrderMax,
        ];
        // Sorting and removing doubles leaves a list unchanged only if it rises strictly: 1, 2, 2
        // would become 1, 2 and fail.
        Assert.Equal(fromBack.Order().Distinct(), fromBack);
        // The crown is the topmost part, so the bear's own range must end with it and cover what
        // it carries.
        Assert.Equal(Bear.RenderOrder.OrderMax, fromBack[^1]);
        Assert.Equal(Order("bodyRoot/body/body/unit"), Order("bodyRoot/body/body/unit/clothes"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_holds_the_seated_pose_until_it_is_lifted_or_told_to_stand(bool isLifted)
    {
        BringBear();
        var clips = ClipSet.Parse("stand 1 once\n\nsit 1 once", (_, what) => Assert.Fail(what));
        // The test adds its own animator with two clips, stand and sit, so that the pose can be
        // read from its state; a clip text that can't be parsed fails the test.
        var poses = Body.BodyRoot.Add(new Animator { Clips = clips });
        Tell(Events.TRY_SET_ROLE_AS_SEATED_STATE);
        Assert.Equal("sit", poses.State);

        // Lifting calls the body directly and standing up goes through an event; both must end the
        // seated pose.
        if (isLifted) Body.StartDragRole();
        else Tell(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE);
        Assert.Equal("stand", poses.State);
    }

    [Fact]
    public void It_sits_sleeps_and_hangs_as_it_is_told()
    {
        BringBear();
        Body.ifOpenMoveInertiaEffect = true;
        // Told to stand while it isn't seated; the sitting that follows must come out as usual.
        Tell(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE);
        Tell(Events.TRY_SET_ROLE_AS_SEATED_STATE);
        Assert.Equal((true, -22.08f, 22.08f), (Body.ifSeated, AngleOf("body/l_leg"), AngleOf("body/r_leg")));
        // Inertia is on, yet movement must not swing the legs of a seated bear.
        Swing(0.3f);
        Assert.Equal(-22.08f, AngleOf("body/l_leg"));

        Tell(Events.TRY_SET_ROLE_AS_LYING_STATE);
        Assert.Equal((true, false, "shuijiao"), (Body.IfLying, Body.ifOpenMoveInertiaEffect, Face.DBHead.LastClip));
        // Asks for inertia in the whole scene; a lying body must leave it off.
        Send(Events.UPDATE_ROLE_MOVE_WITH_INERTIA_STATE, new(Game.CurScene!, true));
        Assert.False(Body.ifOpenMoveInertiaEffect);
        // A sleeper takes nothing into its hand.
        Give(Cup, LeftHand);
        Assert.Null(Bear.LefthandItem);

        // Idle ends lying and sitting together and turns inertia on again, so the same swing now
        // moves the left leg.
        Tell(Events.TRY_SET_ROLE_AS_IDLE_STATE);
        Assert.Equal((false, false, true, "moren"), (Body.IfLying, Body.ifSeated, Body.ifOpenMoveInertiaEffect, Face.DBHead.LastClip));
        Swing(0.3f);
        Assert.True(AngleOf("body/l_leg") < -1);

        // Hangs the bear up at x 2: the right arm turns to -90.71 and its hand must be at that x.
        Send(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, new(Bear.UnitIndex, true, 2));
        Assert.Equal((true, -90.71f), (Body.IfHanging, AngleOf("body/r_arm")));
        Assert.Equal(2, Body.Arms[TazuRoleView.EBodyDirection.Right].HandRoot.Position.X, 0.01f);
        Tell(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE);
        Assert.Equal((false, -153.7f), (Body.IfHanging, AngleOf("body/r_arm")));
    }

    [Fact]
    public void It_dreams_from_the_time_its_eyes_are_shut_until_it_gets_up()
    {
        BringBear();
        // The dream effect is recognised by a child under the eye node, which is empty otherwise.
        bool IsDreaming() => Bear.UnitView.TrsTazu.Find("bodyRoot/head/eye")!.Children.Any();
        Tell(Events.TRY_SET_ROLE_AS_LYING_STATE);
        Assert.False(IsDreaming());
        Ticks(10);
        Assert.True(IsDreaming());
        // Far longer than the ten ticks it took to appear: the effect has no end of its own and
        // must last until the bear gets up.
        Ticks(600);
        Assert.True(IsDreaming());
        Tell(Events.TRY_SET_ROLE_AS_IDLE_STATE);
        Ticks(1);
        Assert.False(IsDreaming());

        Tell(Events.TRY_SET_ROLE_AS_LYING_STATE);
        // The dream starts with a delay, so getting up first must cancel it; ten ticks were enough
        // for it to show above.
        Tell(Events.TRY_SET_ROLE_AS_IDLE_STATE);    // up again before it slept
        Ticks(10);
        Assert.False(IsDreaming());
    }

    /// <summary>
    /// Moves the bear in five steps with a tick after each, so that the body sees a movement and
    /// not one jump: steps of 0.3 add up to 1.5.
    /// </summary>
    void Swing(float step)
    {
        for (var tick = 0; tick < 5; tick++)
        {
            Bear.UnitView.TrsTazu.Position += new Vector3(step, 0, 0);
            World.Tick();
        }
    }

    static void Tell(GameEvent<TazuIndex> what) => Send(what, Bear.UnitIndex);

    static float AngleOf(string part) => Bear.UnitView.TrsTazu.Find("bodyRoot/" + part)!.OwnAngle;

    /// <summary>
    /// 153.7 and -153.7 are the arms at rest, and the two middle rows mirror each other. With a
    /// shoulder 0.3 from the middle, a cup at -0.9,-1 is 0.6 out and 1 down from it, and 180 -
    /// atan(0.6) gives 149.04. Straight out would be 90, but the arm stops at 93.563.
    /// </summary>
    [Theory]
    [InlineData(-1.5f, 0, 93.563f, -153.7f)]    // beside it: the arm goes up as far as it can
    [InlineData(-0.9f, -1, 149.04f, -153.7f)]
    [InlineData(0.9f, -1, 153.7f, -149.04f)]
    [InlineData(2.4f, 0, 153.7f, -153.7f)]      // too far
    public void An_arm_reaches_for_what_comes_near(float x, float y, float left, float right)
    {
        BringBear();
        var shoulders = Standing + new Vector2(0, 1.3f);
        // The cup is set in place without a finger, so the event below is what makes the arms look
        // for it.
        Unit(Cup).UnitView.TrsTazu.Position = new Vector3(shoulders + new Vector2(x, y), 0);
        Send(Events.INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING, Unit(Cup).UnitIndex);
        Assert.Equal(left, AngleOf("body/l_arm"), 0.5f);
        Assert.Equal(right, AngleOf("body/r_arm"), 0.5f);
    }
}
