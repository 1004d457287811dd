using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What children do with the wardrobes of the snail's house.</summary>
public class WardrobeTests : FurnitureTest
{
    const int Nightcap = 26210, Tower = 26212, Curtain = 26213, Trunk = 26214, Train = 26217;
    const int Pyjamas = 500008, Raincoat = 500009, Apple = 150041;

    static readonly Vector2 OnFloor = new(960, 250);

    static Node Shelf(ITazuUnit wardrobe, int index) => wardrobe.UnitView.TrsTazu.Find("shelf")!.Children[index];

    /// <summary>For each compartment, whether it shows a garment.</summary>
    static string Clothes(ITazuUnit wardrobe) => string.Concat(
        wardrobe.UnitView.TrsTazu.Find("shelf")!.Children.Select(shelf => shelf.GetBelow<Sprite>()!.Picture != null ? 'X' : '-'));

    Finger Press(Node shape) => new Finger(World).Press(OnScreen(new(MiddleOf(shape), 0)));

    [Theory]
    [InlineData("nightcap_wardrobe", Nightcap, "XX", "X-")]    // comes with pyjamas
    [InlineData("tower_wardrobe", Tower, "-X", "--")]
    [InlineData("curtain_wardrobe", Curtain, "-X", "--")]
    [InlineData("star_trunk", Trunk, "-X-", "---")]
    [InlineData("night_train", Train, "-X-", "---")]
    public void Clothes_lie_folded_in_a_wardrobe_and_are_put_on_the_next_day(string name, int row, string full, string emptied)
    {
        var wardrobe = Put(row, OnFloor);
        TapDoor(wardrobe, "off");
        var coat = LetGoAt(MiddleOf(Shelf(wardrobe, 1)), Raincoat);
        Assert.Equal((name, false, full), (HolderOf(coat), coat.UnitView.TrsTazu.ActiveInTree, Clothes(wardrobe)));

        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
        (wardrobe, coat) = (Thing(name), Manager.AllUnitDict[coat.UnitIndex]);
        Assert.Equal((name, false, full), (HolderOf(coat), coat.UnitView.TrsTazu.ActiveInTree, Clothes(wardrobe)));

        var friend = BringFriendTo(wardrobe.UnitView.TrsTazu.Position.AsVector2() + new Vector2(3.5f, 0));
        var finger = Press(Shelf(wardrobe, 1));
        while (Vector2.Distance(finger.Place, OnScreen(new(Belly(friend), 0))) is > 1 and var way)
            finger.Move(Vector2.Lerp(finger.Place, OnScreen(new(Belly(friend), 0)), Math.Min(1, 40 / way)));
        finger.LetGo();
        Do("wait 1");
        Assert.Equal((friend, emptied), (HolderOf(coat), Clothes(wardrobe)));
    }

    [Fact]
    public void A_tap_leaves_clothes_where_they_are_and_so_does_a_finger_that_moves_the_wardrobe()
    {
        var wardrobe = Put(Nightcap, OnFloor);
        TapDoor(wardrobe, "off");
        Press(Shelf(wardrobe, 0)).LetGo();
        Do("wait 0.5");
        Assert.Equal("X-", Clothes(wardrobe));

        IsFurnishing = true;
        var before = wardrobe.UnitView.TrsTazu.Position;
        var finger = Press(Shelf(wardrobe, 0));
        finger.Move(finger.Place + new Vector2(300, 0)).LetGo();
        Do("wait 1");
        IsFurnishing = false;
        Assert.Equal(("X-", true), (Clothes(wardrobe), DoorOf(wardrobe, "on")!.Active));
        Assert.NotEqual(before.X, wardrobe.UnitView.TrsTazu.Position.X, 1f);
    }

    [Theory]
    [InlineData(Nightcap, "droparea/3")]
    [InlineData(Tower, "droparea/0")]
    public void Nothing_goes_through_a_shut_door(int row, string board)
    {
        var wardrobe = Put(row, OnFloor);
        var inside = wardrobe.UnitView.TrsTazu.Find(board)!;
        TapDoor(wardrobe, "off");
        var apple = LetGoAt(MiddleOf(inside), Apple);
        TapDoor(wardrobe, "on");
        var late = LetGoAt(MiddleOf(inside), Apple);
        Assert.Equal((wardrobe.TazuUnitCfg.unitName, "floor"), (HolderOf(apple), HolderOf(late)));
        Assert.Equal((false, true), (CanBeTaken(apple), CanBeTaken(late)));

        TapDoor(wardrobe, "off");
        Assert.True(CanBeTaken(apple));

        static bool CanBeTaken(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged;
    }

    [Fact]
    public void The_open_compartments_of_a_tower_take_clothes_while_its_door_is_shut()
    {
        var tower = Put(Tower, OnFloor);
        LetGoAt(MiddleOf(Shelf(tower, 0)), Raincoat);
        var second = LetGoAt(MiddleOf(Shelf(tower, 0)), Pyjamas);
        Assert.Equal(("X-", "floor"), (Clothes(tower), HolderOf(second)));
    }

    [Fact]
    public void A_wardrobe_that_is_thrown_away_leaves_behind_what_the_child_has_put_into_it()
    {
        var wardrobe = Put(Nightcap, OnFloor);
        TapDoor(wardrobe, "off");
        var inside = LetGoAt(MiddleOf(wardrobe.UnitView.TrsTazu.Find("droparea/3")!), Apple);
        var folded = LetGoAt(MiddleOf(Shelf(wardrobe, 1)), Raincoat);
        TapDoor(wardrobe, "on");

        IsFurnishing = true;
        var finger = new Finger(World).TakeHold(wardrobe).Move(OnFloor);
        Do("wait 0.5");    // until the bin is there
        finger.Move(new(130, 980)).LetGo();
        Do("wait 2");
        IsFurnishing = false;
        Do("wait 1");
        Assert.Equal(("gone", "floor", "floor"), (HolderOf(wardrobe), HolderOf(inside), HolderOf(folded)));
        Assert.DoesNotContain(Manager.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "star_pyjamas");
        Assert.All([inside, folded], unit => new Finger(World, 1).TakeHold(unit).LetGo());
    }
}
