using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

/// <summary>A room with a bear, a fox on the strip, and things to give them.</summary>
public class CharacterTests : PlayTest
{
    const int Room = 1, Floor = 101, Apple = 102, Cup = 103, Crown = 104, BearUnit = 111001, FoxUnit = 111002;

    static readonly Vector2 Standing = new(0, -3);

    // Its parts, seen from where it stands
    static readonly Vector2 LeftHand = new(-0.85f, 0.8f), RightHand = new(0.85f, 0.8f), Mouth = new(0, 1.3f), Crest = new(0, 2.8f);

    public CharacterTests()
    {
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        Toys.Add(new tazuHolderBehaviourItem { id = 2008001, holdAreaType = HoldId.Polygon, TriggerAreaId = 1, containedNum = -1 });
        Toys.Unit(Floor, "floor", new(0, -4), new(30, 2), [2008001]);
        Toys.Unit(Apple, "apple", new(3, 3), new(0.5f), [3004001, 5002001]);
        Toys.Unit(Cup, "cup", new(-3, 3), new(0.5f), [3004001, 5002002]);
        Toys.Unit(Crown, "crown", new(5, 3), new(0.5f), [3004001, 5002003]);
        Toys.Scene(Room, Floor, Apple, Cup, Crown);
        Toys.Add(new tazuDraggerBehaviourItem { id = 3004001 });
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        int[] anywhere = [HoldId.Point, HoldId.Polygon];
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001, holdAreaType = anywhere });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002001, holdAreaType = anywhere, ifEatable = 0 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002002, holdAreaType = anywhere });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002003, holdAreaType = anywhere, ifHead = 0 });
        Toys.Animal(11, BearUnit, "bear");
        Toys.Animal(12, FoxUnit, "fox");
        Open();
        Enter(Room);
    }

    static TazuHolderRoleNew Bear => TazuHolderRoleNew.AllRoles.Find(role => role.TazuUnitCfg.id == BearUnit)!;

    static TazuRoleView.RoleBody Body => (TazuRoleView.RoleBody)Bear.RoleUnitView!.MainBody;

    static TazuRoleView.RoleHead Face => (TazuRoleView.RoleHead)Body.Head!;

    void BringBear()
    {
        Game.AddRoleBaseDataToScene(Bear.Outermost, Game.CurScene!);
        Bear.UnitView.TrsTazu.Position = new Vector3(Standing, 0);
        World.Tick();
    }

    /// <summary>Drags a thing to a part of the bear. It is carried a unit above the finger.</summary>
    void Give(int thing, Vector2 part) => Drag(Unit(thing), Standing + part - Vector2.UnitY);

    static int?[] Carried => [Bear.LefthandItem?.TazuUnitCfg.id, Bear.RighthandItem?.TazuUnitCfg.id, Bear.HeadItem?.TazuUnitCfg.id];

    [Fact]
    public void It_takes_what_it_is_given_and_has_it_the_next_day()
    {
        BringBear();
        Give(Cup, LeftHand);
        Give(Apple, RightHand);
        Give(Crown, Crest);
        Assert.Equal([Cup, Apple, Crown], Carried);

        Give(Apple, LeftHand);
        Ticks(90);
        Assert.Equal([Apple, null, Crown], Carried);
        Assert.Equal(Floor, HolderOf(Cup));

        Reopen();
        Assert.Equal([Apple, null, Crown], Carried);
        Enter(Room);
        BringBear();
        Assert.Same(Game.CurScene, Unit(Apple).UnitInScene);
        Drag(Unit(Apple), new(5, 0));
        Ticks(90);
        Assert.Equal([null, null, Crown], Carried);
        Assert.Equal(Floor, HolderOf(Apple));
    }

    static int? HolderOf(int row) => Unit(row).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder?.TazuUnitCfg.id;

    [Fact]
    public void It_eats_what_is_held_to_its_mouth_and_laughs()
    {
        BringBear();
        var eaten = new List<TazuIndex>();
        GameEventDispatcher.Instance.addEventListener(EGameEvent.TRIGGER_UNIT_BEEN_EATEN,
            record => eaten.Add(((DKValue<TazuIndex, TazuRoleView.IBody>)record.data!).key));
        Give(Apple, Mouth);
        Assert.True(Face.IsEating);
        Ticks(20);
        Assert.Equal(Vector3.Zero, Unit(Apple).UnitView.TrsTazu.LocalScale);
        Assert.Empty(eaten);
        Ticks(75);
        Assert.Equal([Unit(Apple).UnitIndex], eaten);
        Assert.Equal((false, "xiao"), (Face.IsEating, Face.DBHead.LastClip));
        Ticks(40);
        Assert.Equal("moren", Face.DBHead.LastClip);
        Assert.Equal([null, null, null], Carried);

        Give(Cup, Mouth);    // nothing to eat, and its hands are elsewhere
        Ticks(90);
        Assert.Equal(Floor, HolderOf(Cup));
    }
}
