/*
 * Checks who lies in a bed, who is pushed out, and when the quilt and the snoring change. The
 * constructor builds the rows for floor, bed, board and toys, enters the room and sets a bear and
 * a fox on the floor. Tests move things with Put, which drops them and waits, and then read
 * holder, pose, quilt and sounds.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A bear, a fox, a doll whose foot is below its 0,0, a cup, and a bed with a quilt and a board before it.</summary>
public class BedTests : PlayTest
{
    const int Room = 1, Floor = 101, Bed = 102, Doll = 103, Board = 104, Cup = 105, BearUnit = 111001, FoxUnit = 111002;

    static readonly Vector2 InBed = new(4, 0), OnFloor = new(-6, -4);

    public BedTests()
    {
        int[] anywhere = [HoldId.Point, HoldId.Polygon];
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        Toys.Add(new tazuHolderBehaviourItem { id = 2008001, holdAreaType = HoldId.Polygon, TriggerAreaId = 1, containedNum = -1 });
        // The bed names the board as its related unit, and the board then takes a second thing put
        // at the same place.
        Toys.Add(new tazuHolderBehaviourItem
        {
            id = 2050001,
            TriggerAreaId = 1,
            containedNum = -1,
            relatedStrVals = ["90"],
            relatedIntVal = Board,
        });
        Toys.Add(new tazuHolderBehaviourItem
        {
            id = 2006001,
            holdAreaType = HoldId.Polygon,
            TriggerAreaId = 1,
            containedNum = -1,
            isRoleValid = 1,
        });
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        Toys.Add(new tazuDraggerBehaviourItem { id = 3004001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001, holdAreaType = anywhere });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002001, holdAreaType = anywhere, ifHandheld = 1 });
        Toys.Unit(Floor, "floor", new(0, -4), new(30, 2), [2008001]);
        // Open and Close are the two quilt parts that IsQuiltClosed reads.
        Toys.Unit(Bed, "bed", InBed, new(4, 2), [2050001], "Open", "Close");
        Toys.Unit(Doll, "doll", new(-3, 3), new(0.5f), [3004001, 5002001]);
        Toys.Unit(Board, "board", InBed, new(3, 1), [2006001]);
        Toys.Unit(Cup, "cup", new(-5, 3), new(0.5f), [3004001, 5002001]);
        Toys.Scene(Room, Floor, Bed, Board, Doll, Cup);
        Toys.Draw("effects/dream", default);
        Toys.Add(new tazuEffectItem { id = GameConfig.EFF_SLEEP, effPath = "effects/dream", effDuration = "Infinity" });
        Toys.Sound(5042);
        Toys.Sound(5043);
        Toys.Animal(11, BearUnit, "bear");
        Toys.Animal(12, FoxUnit, "fox");
        Open();
        Enter(Room);
        // Bring needs the current scene, so it can only follow Enter.
        Bring(BearUnit, -6);
        Bring(FoxUnit, -2);
    }

    static TazuHolderRoleNew Role(int unit) => TazuHolderRoleNew.AllRoles.Find(role => role.TazuUnitCfg.id == unit)!;

    /// <summary>
    /// Either of two sounds may be the one that plays, so both are counted; a result of 2 would
    /// mean two snorers or a sound left over.
    /// </summary>
    static int Snores => Sounds.Count(sound => sound is 5042 or 5043);

    /// <summary>
    /// Both parts are checked, because a quilt drawn open and closed at once would be wrong too.
    /// </summary>
    static bool IsQuiltClosed => Unit(Bed).UnitView.TrsTazu.Find("Close")!.Active && !Unit(Bed).UnitView.TrsTazu.Find("Open")!.Active;

    /// <summary>
    /// The angle is rounded so that small float errors don't break the comparison with 90 and 0.
    /// </summary>
    static (bool Lies, float Angle) PoseOf(int unit) =>
        (Role(unit).RoleUnitView!.MainBody.IfLying, MathF.Round(Role(unit).UnitView.TrsTazu.LocalAngle));

    /// <summary>
    /// Adds the outermost holder, not the role itself, then moves the animal to the floor's height
    /// and lets one tick pass so that the scene takes notice.
    /// </summary>
    void Bring(int unit, float x)
    {
        Game.AddRoleBaseDataToScene(Role(unit).Outermost, Game.CurScene!);
        Role(unit).UnitView.TrsTazu.Position = new Vector3(x, -4, 0);
        World.Tick();
    }

    /// <summary>
    /// The 120 ticks give the thing time to fall and settle before anything is compared.
    /// </summary>
    void Put(int unit, Vector2 place)
    {
        Finger().TakeHold(Unit(unit)).Carry(place).LetGo();
        Ticks(120);
    }

    [Fact]
    public void A_sleeper_lies_under_the_quilt_and_snores_until_he_is_lifted_out()
    {
        // Dropped half a unit off the centre, the bear must still end at the bed's own place, 4,0.
        Put(BearUnit, InBed + Vector2.One / 2);
        Assert.Equal(((true, 90f), true, 1), (PoseOf(BearUnit), IsQuiltClosed, Snores));
        Assert.Equal(0, Vector2.Distance(InBed, PlaceOf(Unit(BearUnit))), 0.01f);

        Put(BearUnit, OnFloor);
        Assert.Equal(((false, 0f), false, 0), (PoseOf(BearUnit), IsQuiltClosed, Snores));
    }

    [Fact]
    public void A_second_sleeper_wakes_the_first_and_snores_in_his_place()
    {
        Put(BearUnit, InBed);
        Put(FoxUnit, InBed);
        // One snore and not two: the bear's sound has to end when the fox takes the bed.
        Assert.Equal(((false, 0f), (true, 90f), true, 1), (PoseOf(BearUnit), PoseOf(FoxUnit), IsQuiltClosed, Snores));
        Assert.Equal(Floor, Unit(BearUnit).Holder()!.TazuUnitCfg.id);
    }

    [Fact]
    public void A_toy_lies_with_its_head_on_the_pillow_and_snores()
    {
        // Puts the foot half a unit below the origin, which must not shift the doll's height in
        // bed.
        Unit(Doll).DropNodeOffset = new Vector2(0, -0.5f);
        Put(Doll, InBed);
        var feetToToysTop = InBed.X - PlaceOf(Unit(Doll)).X;    // the pillow is on the left, and this doll ends at its 0,0
        // The bed is 4 wide around x 4, so its left edge is at 2; the doll's origin must lie there
        // or up to 0.8 beyond it.
        Assert.InRange(feetToToysTop, 2, 2.8f);
        Assert.Equal(InBed.Y, PlaceOf(Unit(Doll)).Y, 0.01f);
        Assert.Equal(1, Snores);
    }

    [Fact]
    public void What_lies_before_a_bed_holds_the_second_thing_and_beside_it_a_thing_throws_the_sleeper_out()
    {
        Put(BearUnit, InBed);
        Put(Cup, InBed);
        Assert.Equal((Bed, Board), (HolderOf(BearUnit), HolderOf(Cup)));

        // The bed reaches 1 above its centre and the board only 0.5, so at 0.8 the doll meets the
        // bed alone and replaces the sleeper.
        Put(Doll, InBed + new Vector2(0, 0.8f));    // above the board
        Assert.Equal((Floor, Bed), (HolderOf(BearUnit), HolderOf(Doll)));

        static int HolderOf(int unit) => Unit(unit).Holder()!.TazuUnitCfg.id;
    }

    [Fact]
    public void The_snoring_ends_with_the_scene()
    {
        Put(BearUnit, InBed);
        Leave();
        Assert.Equal(0, Snores);
    }
}
