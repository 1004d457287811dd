using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What a class that derives from the dragger base can rely on.</summary>
public class DraggerBaseTests() : RoomTest(Rows, "pebble", "seed", "crate")
{
    const string Rows = """
        preset undraggable
          placer RoleRelatedPlacer holdAreaType=0,2
          rollback Placer

        in Room
          unit 40 crate at=-700,-300 order=10
            holder Normal 2 holdAreaType=2
              unit 41 pebble at=30,30
                is undraggable

        unit 42 seed
          is undraggable

        """;

    static int DraggerId => Thing("cup").GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.BehaviourId;

    static Recorder Pebble() => Thing("pebble").With(unit => new Recorder(unit));

    [Fact]
    public void A_finger_that_rests_in_mid_drag_gives_one_step_in_every_tick()
    {
        var pebble = Pebble();
        var finger = Finger().TakeHold(pebble);
        Ticks(5);
        Assert.Equal(0, pebble.Steps);

        finger.Move(new(900, 500));
        Ticks(30);
        Assert.Equal(31, pebble.Steps);

        finger.Move(new(1900, 500));    // also while the room scrolls
        Ticks(30);
        Assert.Equal(62, pebble.Steps);
    }

    [Theory]
    [InlineData("finger up", "floor 1,-3")]
    [InlineData("focus lost", "floor 1,-3")]
    [InlineData("locked by event", "floor 1,-3")]
    [InlineData("locked by its class", "floor 1,-3")]
    [InlineData("taken out of the hand", "floor 1,-3")]
    [InlineData("reset", "crate -6.7,2.7")]
    [InlineData("reset, then taken out of the hand", "crate -6.7,2.7")]
    public void A_hold_ends_once_on_every_road(string road, string place)
    {
        var pebble = Pebble();
        var soundEnds = Count(Events.TRIGGER_TOUCH_END_AUDIO_EVENT);
        var drops = Count(Events.DRAGGER_MOVE_END);
        var finger = Finger().TakeHold(pebble).Carry(new(1, 0));
        switch (road)
        {
            case "finger up": finger.LetGo(); break;
            case "focus lost": Send(Events.APPLICATION_FOCUS_LOSE); break;
            case "locked by event": Send(Events.UPDATE_DRAGGER_VALID_STATE, new(pebble.UnitIndex, false)); break;
            case "locked by its class": pebble.CanBeDragged = false; break;
            case "taken out of the hand": Send(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, new(pebble.UnitIndex, 0)); break;
            case "reset": Send(Events.TRY_ROLLBACK_TARGET_UNIT, pebble.UnitIndex); break;
            case "reset, then taken out of the hand":
                Send(Events.TRY_ROLLBACK_TARGET_UNIT, pebble.UnitIndex);
                Send(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, new(pebble.UnitIndex, 0));
                break;
        }
        Assert.Equal((false, 1, 1), (pebble.IsInHand, pebble.TouchEnds, soundEnds()));
        Assert.Equal(road == "finger up", pebble.WasLifted);
        Assert.Single(pebble.OwnSteps, "end");

        pebble.CanBeDragged = true;
        finger.Move(new(300, 300)).LetGo();
        Ticks(90);
        Assert.Equal((1, 1, road.StartsWith("reset", StringComparison.Ordinal) ? 0 : 1), (pebble.TouchEnds, soundEnds(), drops()));
        Assert.Single(pebble.OwnSteps, "end");
        Assert.Equal(place, Where("pebble"));
    }

    [Theory]
    [InlineData(5, "lifted", "tap, quick tap")]
    [InlineData(30, "lifted", "tap")]
    [InlineData(5, "dragged", "quick tap")]
    [InlineData(30, "dragged", "")]
    [InlineData(5, "reset", "")]
    [InlineData(5, "focus lost", "")]
    public void A_tap_is_a_touch_that_the_finger_ends(int ticks, string how, string taps)
    {
        var pebble = Pebble();
        var finger = Finger().Touch(pebble);
        Ticks(ticks);
        if (how == "dragged") finger.Move(new(900, 500));
        if (how == "reset") Send(Events.TRY_ROLLBACK_TARGET_UNIT, pebble.UnitIndex);
        if (how == "focus lost") Send(Events.APPLICATION_FOCUS_LOSE);
        finger.LetGo();
        Assert.Equal(taps, string.Join(", ", pebble.Taps));
    }

    [Fact]
    public void A_unit_whose_class_has_ended_the_hold_is_not_dropped_when_the_finger_lifts()
    {
        var pebble = Pebble();
        var finger = Finger().TakeHold(pebble).Carry(new(1, 2));
        pebble.LeaveTheHand();
        finger.Move(new(300, 300)).LetGo();
        Ticks(90);
        Assert.Equal((0, "nobody 1,2"), (pebble.TouchEnds, Where("pebble")));
        Assert.Single(pebble.OwnSteps, "end");
    }

    [Fact]
    public void A_dragger_that_skips_the_release_leaves_the_hand_all_the_same()
    {
        var pebble = Pebble();
        pebble.SkipsRelease = true;
        var soundEnds = Count(Events.TRIGGER_TOUCH_END_AUDIO_EVENT);
        var drops = Count(Events.DRAGGER_MOVE_END);
        Finger().TakeHold(pebble).Carry(new(1, 2)).LetGo();
        Assert.Equal((false, 1, 0), (pebble.IsInHand, soundEnds(), drops()));

        Put("cup", 2.5f, -1);
        Assert.Equal(("nobody 1,2", "table 2.5,-1"), (Where("pebble"), Where("cup")));
    }

    [Fact]
    public void A_carry_ends_with_a_tap()
    {
        var taps = Pebble().With(unit => new TapCounter(unit));
        Put(taps, 0, -4);
        Assert.Equal(1, taps.Count);
    }

    [Fact]
    public void A_gesture_that_a_behaviour_has_spoilt_is_whole_at_the_next_touch()
    {
        var finger = Finger().TakeHold(Thing("cup")).Carry(new(1, 0));
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Thing("cup").UnitIndex);
        var gesture = Game.GestureDict[0];
        (gesture.FirstCollider, gesture.FingerIndex, gesture.RaycastRes) = (null, -1, [default]);
        finger.Move(new(300, 300)).LetGo();
        Ticks(90);

        Finger().TakeHold(Thing("plate"));
        Assert.True(Thing("plate").RenderOrder.OrderMin > Game.CurScene!.RenderOrder.OrderMax);
    }

    [Fact]
    public void A_unit_from_a_generating_area_gets_the_whole_drag_as_its_own()
    {
        var sack = Thing("crate").With(unit => new SeedSack(unit));
        var finger = Finger(2).Press(OnScreen(new(-7.3f, 3.3f)));
        Ticks(10);
        finger.Move(OnScreen(new(-2, 0))).Move(OnScreen(new(1, 0))).LetGo();
        Ticks(90);
        Assert.Equal(["start", "step", "end", "up"], sack.Seed!.OwnSteps.Distinct());
        Assert.Equal("floor 1,-3", Where("seed"));
    }

    [Fact]
    public void A_drag_under_way_is_handed_over_and_the_giver_follows_it_to_its_end()
    {
        var pebble = Pebble();
        var dispenser = Thing("chair").With(unit => new Dispenser(unit, pebble));
        Finger(1).Touch(dispenser).Move(OnScreen(new(-2, 0))).Move(OnScreen(new(1, 0))).LetGo();
        Ticks(90);
        Assert.Equal(["start", "step", "step", "step", "end", "up"], pebble.OwnSteps);
        Assert.Equal(("floor 1,-3", true), (Where("pebble"), dispenser.HasSeenEnd));
        Assert.DoesNotContain(31, Sounds);    // the chair was not tapped
    }

    [Fact]
    public void A_drag_driven_by_events_moves_only_the_unit_whose_collider_the_gesture_names()
    {
        var gesture = new TazuGesture { FirstCollider = Pebble().DragCollider, ScreenPos = OnScreen(new(-6, 2)) };
        var told = new DKValue<TazuIndex, TazuGesture>(Thing("chair").UnitIndex, gesture);
        Send(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGSTART_HANDLE, told);
        Assert.Equal("table 3,-1", Where("cup"));

        gesture.ScreenPos = OnScreen(new(1, 0));
        Send(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGGING_HANDLE, told);
        Send(Events.INFORM_DRAGGER_TO_EXECUTE_DRAGEND_HANDLE, told);
        Ticks(90);
        Assert.Equal("floor 1,-3", Where("pebble"));
    }

    [Fact]
    public void A_tap_behaviour_reaches_through_a_holder_but_not_through_a_dragger_that_refuses()
    {
        var crate = Thing("crate").With(unit => new TapCounter(unit));
        Tap(new Vector2(-7.3f, 3.3f));
        Assert.Equal(1, crate.Count);

        var cup = Thing("cup").With(unit => new TapCounter(unit));
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(cup.UnitIndex, false));
        Tap(cup);
        Assert.Equal(0, cup.Count);
    }

    [Fact]
    public void The_room_scrolls_at_full_speed_from_the_first_step_at_the_edge()
    {
        Finger().TakeHold(Thing("cup")).Move(new(1920, 500));
        Assert.Equal(0.28f * 100 * 0.12f, Game.TargetCamPosX, 2);
    }

    static Func<int> Count<T>(GameEvent<T> key)
    {
        var count = 0;
        new Listeners(key).On(key, () => count++);
        return () => count;
    }

    /// <summary>
    /// Notes the steps that pass the test with which derived draggers recognise their own gesture. It answers a touch start
    /// only as the first hit, which a unit that is handed over is not.
    /// </summary>
    sealed class Recorder(ITazuUnit inner) : TazuDraggerNormal(inner, DraggerId)
    {
        public List<string> OwnSteps { get; } = [];
        public int Steps { get; private set; }
        public int TouchEnds { get; private set; }
        public bool WasLifted { get; private set; }
        public List<string> Taps { get; } = [];
        public bool SkipsRelease { get; set; }

        public void LeaveTheHand() => EndHold();

        public override void OnTouchStartUnit(TazuGesture gesture)
        {
            if (!gesture.IsOn(UnitIndex)) return;
            base.OnTouchStartUnit(gesture);
            Note("down", gesture);
        }

        public override void OnBeginDragUnit(TazuGesture gesture)
        {
            if (Note("start", gesture)) base.OnBeginDragUnit(gesture);
        }

        public override void OnDraggingUnit(TazuGesture gesture)
        {
            if (Note("step", gesture)) base.OnDraggingUnit(gesture);
        }

        public override void OnEndDragUnit(TazuGesture gesture) => Note("end", gesture);

        public override void OnTouchEndUnit(TazuGesture gesture)
        {
            if (!SkipsRelease && Note("up", gesture)) base.OnTouchEndUnit(gesture);
        }

        protected override void DraggingHandle(TazuGesture gesture)
        {
            Steps++;
            base.DraggingHandle(gesture);
        }

        protected override void TouchEndHandle(TazuGesture gesture)
        {
            TouchEnds++;
            WasLifted = gesture.IsLifted;
            base.TouchEndHandle(gesture);
        }

        protected override void TouchEndExtraHandle(TazuGesture gesture)
        {
            if (IsTap(gesture)) Taps.Add("tap");
            if (CheckClick(gesture)) Taps.Add("quick tap");
        }

        bool Note(string step, TazuGesture gesture)
        {
            var isOwn = gesture.FingerIndex == LatestGestureFingerIndex && CheckDragActionTrigger(gesture);
            if (isOwn) OwnSteps.Add(step);
            return isOwn;
        }
    }

    sealed class SeedSack(ITazuUnit inner) : TazuDraggerGenerateArea(inner, DraggerId)
    {
        public Recorder? Seed { get; private set; }

        protected override ITazuUnit? NewUnit(TazuGesture gesture)
        {
            var seed = TazuInteractUtils.Instance.GenerateNewUnit(42, UnitInScene, null, ifSceneUnit: true)!;
            seed.LoadDefUnitRotAndScaleData();
            return Seed = seed.With(unit => new Recorder(unit));
        }
    }

    sealed class Dispenser(ITazuUnit inner, ITazuUnit gift) : TazuBehaviourDecoratorBase(inner, 0)
    {
        public bool HasSeenEnd { get; private set; }

        public override void InitBehaviour() => FollowFinger(start: gesture => HandDragTo(gift, gesture), end: _ => HasSeenEnd = true);
    }

    sealed class TapCounter(ITazuUnit inner) : TazuBehaviourDecoratorBase(inner, 0)
    {
        public int Count { get; private set; }

        public override void InitBehaviour() => OnTap(() => Count++);
    }
}
