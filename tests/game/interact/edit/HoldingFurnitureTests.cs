using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The furniture of the snail's house, and what children put on it.</summary>
public class HoldingFurnitureTests : FurnitureTest
{
    const int Sofa = 26100, Armchair = 26101, Sideboard = 26113;
    const int Bottle = 26453, Vase = 26141, Nightlight = 500422, Apple = 150041;

    const float EmptyRoom = 15;

    static Vector2 PlaceFor(ITazuUnit piece)
    {
        var kind = piece.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        return kind switch    // what hangs does so beside the lamp
        {
            TazuPlacerFloorBased_EditMode => new(960, 250),
            TazuPlacerTopLight_EditMode => new(1300, 990),
            _ => new(1300, 600),
        };
    }

    /// <summary>Lets a thing go over the middle of the area in which a piece takes things.</summary>
    ITazuUnit LetGoOver(ITazuUnit piece, int thing)
    {
        var view = piece.UnitView.TrsTazu;
        var area = view.Find("droparea") ?? view.Find("root/droparea") ?? view.Find("area")!;
        return LetGoAt(area.GetBelow<TouchShape>()!.Bounds.Center, thing);
    }

    static IEnumerable<int> PiecesInPanel =>
        DataManager.Instance.p_editFurniture!.Dict.Values.Select(row => row.relatedUnitId).Where(unit => unit != 0);

    [Fact]
    public void Every_piece_that_holds_things_takes_an_apple()
    {
        var faults = new List<string>();
        var tried = 0;
        foreach (var row in PiecesInPanel)
        {
            var piece = Put(row, new(960, 600));
            if (piece.GetTargetBehaviourDecorator<TazuHolderDecorator>() is { ValidUnitDict.Count: 0 } holder and ITazuEdit)
            {
                Events.TRY_ROLLBACK_TARGET_UNIT.Send(piece.UnitIndex);
                piece = Put(row, PlaceFor(piece));
                var expected = holder switch
                {
                    TazuHolderDustbin or TazuHolderFloorBasedClosestool_EditMode => "gone",
                    TazuHolderCoffeeMachine or TazuHolderWithCover => "floor",    // it wants a cup; its lid is on
                    _ => piece.TazuUnitCfg.unitName,
                };
                TapDoor(piece, "off");
                var apple = LetGoOver(piece, Apple);
                var found = HolderOf(apple);
                Events.TRY_ROLLBACK_TARGET_UNIT.Send(apple.UnitIndex);
                if (found != expected) faults.Add($"the apple for {piece.TazuUnitCfg.unitName} is with {found}");
                tried++;
            }
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(piece.UnitIndex);
            Do("wait 0.1");
        }
        Assert.Empty(faults);
        Assert.InRange(tried, 12, int.MaxValue);
    }

    [Fact]
    public void Every_door_drawer_and_curtain_is_heard_when_it_opens_but_those_of_cupboards()
    {
        var (silent, tried) = (new List<string>(), 0);
        foreach (var row in PiecesInPanel)
        {
            var piece = Put(row, new(960, 250));
            if (piece.GetTargetBehaviourDecorator<TazuHolderDecorator>() is ITazuEdit && DoorOf(piece, "off") is { Active: true })
            {
                Do("wait 1");    // until the piece itself is no longer heard
                TapDoor(piece, "off");
                var isSilent = GameCore.Modules.AudioModule.SoundingOnce.All(GameConfig.ClickAudioIds.Contains);
                if (isSilent) silent.Add(piece.TazuUnitCfg.unitName);
                tried++;
            }
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(piece.UnitIndex);
            Do("wait 0.1");
        }
        Assert.Equal(["jam_cupboard", "porthole_cupboard", "tent_cupboard"], silent.Order());
        Assert.InRange(tried, 12, int.MaxValue);
    }

    [Theory]
    [InlineData("apple_cupboard")]
    [InlineData("apple_drawers")]
    [InlineData("apple_sideboard")]
    public void What_is_put_into_a_cupboard_is_there_when_it_is_opened_the_next_day(string name)
    {
        var row = DataManager.Instance.p_editFurniture!.Dict.Values.First(piece => piece.name == name).relatedUnitId;
        var cupboard = Put(row, new(960, 250));
        TapDoor(cupboard, "off");
        Assert.True(DoorOf(cupboard, "on")!.Active);
        Assert.All(cupboard.UnitView.TrsTazu.Components.OfType<Renderer>(), own => Assert.True(own.Order >= cupboard.RenderOrder.OrderMin));
        var apple = LetGoOver(cupboard, Apple);
        var place = apple.UnitView.TrsTazu.LocalPosition;
        TapDoor(cupboard, "on");
        Assert.False(DoorOf(cupboard, "on")!.Active);

        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
        (cupboard, apple) = (Thing(name), Manager.AllUnitDict[apple.UnitIndex]);
        Assert.False(DoorOf(cupboard, "on")!.Active);
        TapDoor(cupboard, "off");
        Assert.Equal((name, true), (HolderOf(apple), apple.UnitView.TrsTazu.ActiveInTree));
        Assert.Equal(place.Y, apple.UnitView.TrsTazu.LocalPosition.Y, 0.001f);
    }

    [Theory]
    [InlineData(-0.7f)]    // between two doors
    [InlineData(1.4f)]     // on one
    public void What_is_let_go_before_a_shut_sideboard_falls_to_the_floor_and_is_seen(float x)
    {
        GoTo(EmptyRoom);
        var sideboard = Put(Sideboard, new(960, 250)).UnitView.TrsTazu.Position.AsVector2();
        var fallen = LetGoAt(sideboard + new Vector2(x, 0.9f), Apple);
        Assert.Equal("floor", HolderOf(fallen));
        Assert.True(fallen.GetDragEndValidatePos().Y < sideboard.Y);
    }

    [Fact]
    public void Behind_a_shut_fridge_a_friend_gets_into_the_armchair_and_a_thing_doesnt()
    {
        const int Fridge = 26400;
        Put(Armchair, new(960, 300));
        var fridge = Put(Fridge, new(900, 250));
        Assert.Equal("floor", HolderOf(LetGoAt(fridge.Place() + new Vector2(0, 1.2f), Apple)));
        Assert.Equal("apple_armchair", Holder(BringFriendTo(fridge.Place() + new Vector2(0, 1.2f))));
    }

    [Theory]
    [InlineData(0.8f, Apple)]    // on the door
    [InlineData(1.8f, Apple)]    // above it, where no finger opens anything
    [InlineData(1.8f, Vase)]
    public void A_thing_that_is_let_go_on_a_fridge_doesnt_vanish_on_the_sofa_behind_it(float height, int thing)
    {
        const int Fridge = 26400;
        GoTo(EmptyRoom);
        Put(Sofa, new(960, 420));
        var fridge = Put(Fridge, new(960, 160));
        Assert.Equal("floor", HolderOf(LetGoAt(fridge.Place() + new Vector2(0.4f, height), thing)));
    }

    [Fact]
    public void A_vase_that_is_moved_a_little_on_a_table_stays_on_it()
    {
        const int Table = 26401;
        var table = Put(Table, new(960, 250));
        var vase = LetGoOver(table, Vase);
        new Finger(World).TakeHold(vase).Carry(vase.GetDragEndValidatePos().AsVector2() + new Vector2(0.3f, 0.1f)).LetGo();
        Do("wait 1");
        Assert.Equal(table.TazuUnitCfg.unitName, HolderOf(vase));
    }

    [Theory]
    [InlineData(170, -1.5f, "boat_bed")]    // a cupboard before its foot, and let go on the pillow
    [InlineData(-170, 1.6f, "floor")]       // before the pillow, and let go on the quilt
    public void A_bed_takes_what_would_be_seen_on_its_pillow(int cupboard, float x, string holder)
    {
        var place = PutBedBehindCupboard(cupboard) + new Vector2(x, 1.3f);
        Assert.Equal(holder, HolderOf(LetGoAt(place, Apple)));
    }

    [Fact]
    public void A_friend_sleeps_in_a_bed_whose_foot_is_behind_a_cupboard() =>
        Assert.Equal("boat_bed", Holder(BringFriendTo(PutBedBehindCupboard(170) + new Vector2(-1.5f, 1.3f), "finn", "people")));

    /// <param name="x">The cupboard's pixels to the right of the bed's middle.</param>
    /// <returns>The bed's place.</returns>
    Vector2 PutBedBehindCupboard(int x)
    {
        const int Bed = 26200, Cupboard = 26110;
        GoTo(EmptyRoom);
        var bed = Put(Bed, new(960, 330));
        Put(Cupboard, new(960 + x, 200));
        return bed.Place();
    }

    [Fact]
    public void A_friend_whom_a_cupboard_would_hide_doesnt_get_behind_it()
    {
        const int Cupboard = 26110;
        var seat = Put(Armchair, new(960, 330)).GetTargetBehaviourDecorator<TazuHolderDecorator>()!.TriggerInfo.TriggerCollider!;
        Put(Cupboard, new(960, 250));
        Assert.Equal("floor", Holder(BringFriendTo(seat.Bounds.Center + new Vector2(0, 0.2f), "finn", "people")));
    }

    [Theory]
    [InlineData(-0.5f)]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_shelf_takes_a_cup_whatever_stands_below_it(float x)
    {
        const int Shelf = 26193, TreatWheel = 26407, Teacup = 153004;
        var shelf = Put(Shelf, new(960, 620));
        Put(TreatWheel, new(960, 250));
        Assert.Equal("plank_shelf", HolderOf(LetGoAt(shelf.Place() + new Vector2(x, 0.4f), Teacup)));
    }

    [Theory]
    [InlineData(26110, 0.5f)]    // a cupboard
    [InlineData(26110, 0.8f)]
    [InlineData(26110, 1.1f)]
    [InlineData(26330, 0.5f)]    // a lamp
    [InlineData(26330, 0.8f)]
    public void A_cup_that_would_fall_behind_a_tall_piece_isnt_taken_by_the_shelf(int tall, float height)
    {
        const int Shelf = 26193, Teacup = 153004;
        var shelf = Put(Shelf, new(960, 520));
        Put(tall, new(960, 250));
        var cup = LetGoAt(shelf.Place() + new Vector2(0, height), Teacup);
        var shape = cup.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds;
        Assert.Contains(
            Enumerable.Range(0, 100).Select(i => shape.Min + shape.Size * new Vector2(i % 10 + 0.5f, i / 10 + 0.5f) / 10),
            spot => Manager.UnitsAt(spot) is [var first, ..] && first.UnitIndex == cup.UnitIndex);
    }

    [Theory]
    [InlineData(Apple)]
    [InlineData(Nightlight)]
    [InlineData(Bottle)]    // taller than the compartment
    public void What_is_let_go_in_an_open_compartment_stands_there(int thing)
    {
        var sideboard = Put(Sideboard, new(960, 250));
        TapDoor(sideboard, "off");
        var holder = sideboard.GetTargetBehaviourDecorator<TazuHolderNAreaDropperWithDoor>()!;
        var put = LetGoAt(holder.DoorNodesDict.Values.First(door => door.DoorState).ColOff.Bounds.Center, thing);
        Assert.Equal("apple_sideboard", HolderOf(put));
        Assert.False(put.GetDragEndValidatePos().Y > sideboard.UnitView.TrsTazu.Position.Y + 2);
    }

    [Theory]
    [InlineData("welcome_box")]
    [InlineData("apple_sideboard")]
    [InlineData("tree_trunk_clock")]
    [InlineData("strawberry_stove")]
    public void Nothing_gets_behind_a_shut_door_wherever_it_is_let_go(string name)
    {
        const float Step = 0.15f;
        var row = DataManager.Instance.p_tazuUnit!.Dict.Values.First(unit => unit.unitName == name).id;
        var piece = name == "welcome_box" ? Thing(name) : Put(row, new(960, 250));
        var holder = piece.GetTargetBehaviourDecorator<TazuHolderNAreaDropperWithDoor>()!;
        var area = piece.UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds;
        var swallowed = new List<Vector2>();
        for (var y = area.Min.Y + Step / 2; y < area.Max.Y; y += Step)
            for (var x = area.Min.X + Step / 2; x < area.Max.X; x += Step)
            {
                var apple = LetGoAt(new(x, y), Apple, seconds: 0);
                if (HolderOf(apple) == name && holder.IsBehindShutDoor(apple)) swallowed.Add(new(x, y));
                Events.TRY_ROLLBACK_TARGET_UNIT.Send(apple.UnitIndex);
            }
        Assert.Empty(swallowed);
    }

    [Fact]
    public void Friends_share_a_sofa_and_make_room_in_an_armchair()
    {
        var sofa = Put(Sofa, new(700, 300));
        var armchair = Put(Armchair, new(1300, 300));
        string[] friends = [BringFriendTo(Above(sofa)), BringFriendTo(Above(sofa)), BringFriendTo(Above(armchair))];
        Do("wait 1");
        Assert.Equal(["apple_sofa", "apple_sofa", "apple_armchair"], friends.Select(Holder));
        Assert.Equal("apple_sofa", Holder(BringFriendTo(Above(sofa) + new Vector2(1, 0))));

        var newcomer = BringFriendTo(Above(armchair));
        Do("wait 1");
        Assert.Equal(("apple_armchair", "floor"), (Holder(newcomer), Holder(friends[2])));
    }

    [Fact]
    public void Somebody_tall_who_squeezes_onto_a_sofa_sits_behind_somebody_small()
    {
        var sofa = Put(Sofa, new(700, 300));
        var (small, tall) = (BringFriendTo(Above(sofa), "finn", "people"), BringFriendTo(Above(sofa), "hana", "people"));
        Assert.Equal(("apple_sofa", "apple_sofa"), (Holder(small), Holder(tall)));
        Assert.True(Thing(small).RenderOrder.OrderMin > Thing(tall).RenderOrder.OrderMax);
    }

    [Fact]
    public void Whoever_sits_in_an_armchair_at_the_bin_is_seen_again_when_the_room_is_furnished()
    {
        var armchair = Put(Armchair, new(1150, 300));
        var friend = Thing(BringFriendTo(Above(armchair)));
        IsFurnishing = true;
        Assert.False(friend.UnitView.TrsTazu.ActiveInTree);
        var finger = new Finger(World).TakeHold(armchair).Move(new(1150, 400));
        Do("wait .5");    // the bin comes in
        finger.Move(new(130, 980));
        IsFurnishing = false;
        Assert.Equal(("apple_armchair", true), (HolderOf(friend), friend.UnitView.TrsTazu.ActiveInTree));
    }

    static Vector2 Above(ITazuUnit seat) => seat.UnitView.TrsTazu.Position.AsVector2() + new Vector2(0, 1.5f);
}
