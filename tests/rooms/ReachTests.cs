using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>On the first day a finger gets at everything in a room.</summary>
public class ReachTests : EverySceneTest
{
    /// <summary>Pixels across: the rim of a plate beside what lies on it.</summary>
    const float LeastTarget = 28;

    [Theory, MemberData(nameof(Scenes))]
    public void A_finger_reaches_everything_once_all_doors_are_open(string scene)
    {
        Enter(scene);
        SetDoors(areOpen: true);
        var things = Units.FindAll(unit => unit.IsCarried());
        things.RemoveAll(IsReached);

        // Only now, because an open book or suitcase covers its neighbours
        foreach (var unit in Units) unit.GetTargetBehaviourDecorator<DoorStateTrigger_CB>()?.SwitchState = ESwitchState.On;
        foreach (var unit in Units)
            unit.GetTargetBehaviourDecorator<TazuDraggerMedicaseCover>()?.RedirectPos(new(TazuDraggerMedicaseCover.X_MOVE_RANGE.Y, 0, 0));
        things.RemoveAll(IsReached);

        foreach (var goods in things.Where(DropsAtATap)) TapDown(goods);
        do things.RemoveAll(IsReached);
        while (LiftCovers(but: things));

        // What rides on a climbing shelf comes out of the carton again
        for (var waits = 0; waits < 3 && things.Exists(thing => (BoxAround(thing) ?? thing).Holder() is TazuHolderGiftWall); waits++)
        {
            Do("wait 3");
            things.RemoveAll(IsReached);
        }
        AssertNone(things.Select(thing => $"{UnitState.NameOf(thing)} at {Pixels(thing.Place())} is out of reach"));
    }

    [Theory, MemberData(nameof(ScenesAndDoors))]
    public void A_finger_can_open_and_shut_every_door(string scene, bool open)
    {
        Enter(scene);
        Events.SHOWHINDDEN_BED.Send(1);    // a painting that only the bat's magic brings
        SetDoors(open);
        // What stands in the way can be carried off
        foreach (var unit in Units.Where(unit => unit.IsLoose())) unit.UnitView.TrsTazu.Active = false;

        // One door may uncover the next
        var doors = Units.FindAll(unit => unit.Has<DoorStateTrigger_CB>() && !unit.IsLoose());
        doors.RemoveAll(door => door.Has<CinemaCPEventHandler_CB>() && !door.UnitView.TrsTazu.Active);    // its set is not on stage
        while (doors.FindAll(IsReached) is [_, ..] reached)
        {
            foreach (var door in reached)
                door.GetTargetBehaviourDecorator<DoorStateTrigger_CB>()!.SwitchState = open ? ESwitchState.Off : ESwitchState.On;
            doors.RemoveAll(reached.Contains);
        }
        AssertNone(doors.Select(door => $"{UnitState.NameOf(door)} at {Pixels(door.Place())} can't be {(open ? "shut" : "opened")}"));
    }

    /// <summary>A seat or a shelf refuses fingers, except on the touch shape of the drawing itself.</summary>
    [Theory, MemberData(nameof(Scenes))]
    public void Whatever_moves_at_a_tap_takes_taps(string scene)
    {
        Enter(scene);
        var toys = Units.Where(unit => unit.Has<ClickChangeDBAnim_CB>() && !unit.Has<TazuDraggerDecorator>());
        AssertNone(toys.Where(toy => !TakesTaps(toy)).Select(toy => $"{UnitState.NameOf(toy)} has no touch shape for them, or no clip"));
    }

    static bool TakesTaps(ITazuUnit toy) => toy.UnitView.TrsTazu.GetAllBelow<TouchShape>(inactiveToo: true).Any(shape =>
    {
        var hit = new DKValue<TazuIndex, RayHit>(toy.UnitIndex, new RayHit { Shape = shape });
        return Manager.UnitOf(shape) == toy && toy.CanBeSelected(hit, [hit]);
    });

    static bool DropsAtATap(ITazuUnit thing) =>
        thing.Holder() is { } holder && (holder.Has<TazuHolderVendingMachine_SuperMarket>() || holder.Has<TazuHolderClickDrop>());

    /// <summary>Taps the pane or the leaves in front of a thing, and waits until it has dropped.</summary>
    void TapDown(ITazuUnit goods)
    {
        ShownScene.LookAt(goods.Place().X);
        var middle = goods.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Center;
        new Finger(World).Press(ShownScene.OnScreen(middle)).LetGo();
        Do("wait 2");
    }

    /// <summary>Takes lids and upper plates away. False when there was none to take.</summary>
    static bool LiftCovers(List<ITazuUnit> but)
    {
        var covers = Units.Select(unit => unit.GetTargetBehaviourDecorator<TazuHolderWithCover>()?.ContainerCover?.Outermost)
            .OfType<ITazuUnit>()
            .Except(but)
            .ToList();
        foreach (var cover in covers)
        {
            Events.START_MOVE_DRAGGER.Send(cover.UnitIndex);
            cover.UnitView.TrsTazu.Active = false;
        }
        return covers is not [];
    }

    /// <summary>The gift box in which a thing waits to be unpacked.</summary>
    static ITazuUnit? BoxAround(ITazuUnit thing) =>
        Units.Find(unit => unit.GetTargetBehaviourDecorator<TazuRollbackGenGift>()?.OriginItem == thing.UnitIndex);

    bool IsReached(ITazuUnit unit)
    {
        // What a mannequin wears is pulled off by touching the mannequin
        if (unit.Holder() is { } wearer && wearer.Has<TazuHolderFakeRoleNew>()) return IsReached(wearer);
        if (BoxAround(unit) is { } present) return IsReached(present);
        foreach (var x in ShownScene.ViewsOf(unit.Place()))
        {
            ShownScene.LookAt(x);
            if (Finder.Spot(unit, LeastTarget) != null) return true;
        }
        return false;
    }
}
