/*
 * Sends characters and the child between two scenes and checks who holds whom on arrival, after a
 * restart and when a ride is cut short. Put carries a character to a place and waits long enough
 * for a ride; letting go in a cabin starts one, and the current scene changes with it. HoldersOf
 * then asks the holders of the open scene, so a test must enter a floor to see who is on it.
 * NextDay reopens the game before it does so.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Two floors with a lift. The cat is at home downstairs; so is the bear, who also lies in the bed upstairs.</summary>
public class LiftTests : PlayTest
{
    const int Down = 40, Up = 41;
    const int LowerCabin = 40176, UpperCabin = 41165, Ground = 100, Attic = 101, Door = 102, Button = 103, BrokenButton = 104;
    const int Bed = 105, Cat = 201, Bear = 202;

    /// <summary>
    /// The test of the bear in bed looks for these ids among the playing sounds to tell whether he
    /// still sleeps there.
    /// </summary>
    static readonly int[] Snores = [5042, 5043];
    static readonly Vector2 InCabin = new(5, 0), OnFloor = new(-7, -4);

    public LiftTests()
    {
        Toys.Window("ui/uitazuinteract/UITazuInteract");
        Toys.Window("ui/uiloading/UILoading");
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001, holdAreaType = [HoldId.Point, HoldId.Polygon] });
        Toys.Animal(11, Cat, "cat");
        Toys.Animal(12, Bear, "bear");
        // Each entry starts with the character's id, and the place follows the bar. The bear is
        // named again by the bed of the other floor, so he starts with a place on both.
        AddFloor(Ground, 2008001, $"{Cat}:2|-3,0,0", $"{Bear}:2|0,0,0");
        AddFloor(Attic, 2008002);
        Toys.Add(new tazuHolderBehaviourItem { id = 2009001, TriggerAreaId = 1, defaultHoldedPlacers = [$"{Bear}:0"] });
        Toys.Unit(Bed, "bed", new(0, 0), [2009001]);
        foreach (var snore in Snores) Toys.Sound(snore);

        Toys.Add(new tazuHolderBehaviourItem { id = 2090001, TriggerAreaId = 1 });
        Toys.Unit(LowerCabin, "lower", InCabin, new(3, 3), [2090001]);
        Toys.Unit(UpperCabin, "upper", InCabin, new(3, 3), [2090001]);
        Toys.Add(new tazuCustomBehaviourItem { id = 7161001, relatedIntVal = (int)ESwitchState.Off });
        Toys.Unit(Door, "door", new(8, 0), [7161001], "on", "off");
        AddButton(Button, 7160001, to: Up, at: new(8, 2));
        AddButton(BrokenButton, 7160002, to: 99, at: new(8, 4));
        // The door is a unit of both scenes, so Unit(Door) finds one on either floor. The buttons
        // exist only downstairs.
        Toys.Scene(Down, Ground, LowerCabin, Door, Button, BrokenButton);
        Toys.Scene(Up, UpperCabin, Door, Attic, Bed);
        Open();
        ComeInto(Down);
    }

    /// <summary>
    /// The area is 30 by 2 around (0, -4), so OnFloor lies in it, while InCabin at (5, 0) is above
    /// it.
    /// </summary>
    void AddFloor(int unit, int holder, params string[] contents)
    {
        Toys.Add(new tazuHolderBehaviourItem
        {
            id = holder,
            holdAreaType = HoldId.Polygon,
            TriggerAreaId = 1,
            defaultHoldedPlacers = contents,
        });
        Toys.Unit(unit, $"floor{unit}", new(0, -4), new(30, 2), [holder]);
    }

    void AddButton(int unit, int behaviour, int to, Vector2 at)
    {
        Toys.Add(new tazuCustomBehaviourItem { id = behaviour, relatedIntVal = to, relatedIntVals = [Door] });
        Toys.Unit(unit, $"button{unit}", at, [behaviour], "zhizhen", "rotateend", "one/lamp", "two/lamp");
    }

    static int? Floor => Game.CurScene?.TazuSceneCfg.id;

    static bool IsDoorOpen => Unit(Door).UnitView.TrsTazu.Find("on")!.Active;

    /// <summary>The rows of all holders that count a character among their contents.</summary>
    static int[] HoldersOf(int character) =>
    [
        .. TazuHolderDecorator.AllHolders.Where(holder => holder.ContainedUnits.Keys.Any(held => held.Uid == character))
            .Select(holder => holder.TazuUnitCfg.id),
    ];

    /// <summary>
    /// The panel is shown before the scene is entered, and the ticks afterwards let both settle
    /// before a test acts.
    /// </summary>
    void ComeInto(int floor)
    {
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.TazuInteract);
        Enter(floor);
        Ticks(30);
    }

    void NextDay(int floor)
    {
        Reopen();
        ComeInto(floor);
    }

    void Put(int character, Vector2 place)
    {
        Finger().TakeHold(Unit(character)).Carry(place).LetGo();
        WaitForRide();
    }

    /// <summary>
    /// Twelve seconds of 60 ticks. Put waits this long even when no ride follows, as after a move
    /// to the floor.
    /// </summary>
    void WaitForRide() => Ticks(12 * 60);

    [Fact]
    public void A_passenger_arrives_behind_an_open_door_and_stays_where_he_is_put()
    {
        Put(Cat, InCabin);
        Assert.Equal((Up, true), (Floor, IsDoorOpen));
        Assert.Equal([UpperCabin], HoldersOf(Cat));

        Put(Cat, OnFloor);
        NextDay(Down);
        // The ground floor names the cat in its default contents, but he was left upstairs and
        // must not be filled in again.
        Assert.Empty(HoldersOf(Cat));
        Assert.False(IsDoorOpen);
        Leave();
        ComeInto(Up);
        Assert.Equal([Attic], HoldersOf(Cat));
    }

    [Fact]
    public void After_a_restart_both_cabins_still_have_the_same_passenger()
    {
        Put(Cat, InCabin);
        Reopen();
        // Read before any scene is entered. The cabins may both refer to the record, but after
        // loading it must still be one and the same, or they could disagree about the passenger.
        var records = Game.UnitDirtyDict.Values.SelectMany(unit => unit.DirtyDatas.Values).OfType<TazuHolderPeopleChangeSceneDirty2>();
        Assert.Single(records.Distinct());
        ComeInto(Up);
        Assert.Equal([UpperCabin], HoldersOf(Cat));

        Put(Cat, OnFloor);
        NextDay(Up);
        Assert.Equal([Attic], HoldersOf(Cat));

        Put(Cat, InCabin);
        Assert.Equal(Down, Floor);
        Assert.Equal([LowerCabin], HoldersOf(Cat));
    }

    [Fact]
    public void A_passenger_who_has_a_place_on_the_other_floor_gives_it_up()
    {
        Put(Bear, InCabin);
        Assert.Equal([UpperCabin], HoldersOf(Bear));
        // A snore would mean that the bed upstairs still counts the bear as its sleeper.
        Assert.Empty(Sounds.Intersect(Snores));

        // One unit higher is still within the cabin, which reaches 1.5 up from its centre, so this
        // sets off the ride down.
        Put(Bear, InCabin + new Vector2(0, 1));
        Assert.Equal(Down, Floor);
        Put(Bear, OnFloor);
        NextDay(Up);
        Assert.Empty(HoldersOf(Bear));
    }

    [Fact]
    public void A_newcomer_puts_the_last_passenger_out()
    {
        Put(Cat, InCabin);
        // The child is upstairs now, so this is the bear from the bed. He takes the cat's place in
        // the cabin and rides down, while the cat is left on the attic floor.
        Put(Bear, InCabin);
        Assert.Equal([LowerCabin], HoldersOf(Bear));
        NextDay(Up);
        Assert.Equal([Attic], HoldersOf(Cat));
    }

    [Fact]
    public void The_button_shuts_the_door_and_takes_the_child_up_once()
    {
        var arrivals = 0;
        // Listening starts after the constructor has entered the first floor, so only arrivals by
        // lift are counted.
        new Listeners(this).On(Events.ON_SCENE_LOAD_FINISH, () => arrivals++);
        Tap(Unit(Door));
        Tap(Unit(Button));
        Ticks(50);
        // The ride is already under way; a second tap must not add a second arrival.
        Tap(Unit(Button));
        Assert.Equal((Down, false), (Floor, IsDoorOpen));
        WaitForRide();
        Assert.Equal((Up, 1), (Floor, arrivals));
    }

    [Fact]
    public void A_button_that_leads_nowhere_leaves_the_child_where_it_is()
    {
        // The button leads to scene 99, which was never added.
        Tap(Unit(BrokenButton));
        WaitForRide();
        Assert.Equal(Down, Floor);
    }

    [Fact]
    public void The_lift_does_not_ride_once_the_child_is_on_the_way_out()
    {
        Tap(Unit(Button));
        Ticks(58);
        // Leaving begins while the ride is still pending. If the ride went on regardless, a floor
        // would be open again after the wait.
        UILoading.FakeLoad(Leave, null);
        WaitForRide();
        Assert.Null(Floor);
    }
}
