using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.GenEditBorder_CB;

namespace QuorrinWorld.Tests;

/// <summary>A child furnishes the snail's house with simple pieces.</summary>
public class FurnishingTests : StoryTest
{
    const int House = 26, Bathrobe = 500001;
    const int Box = 26190, Mat = 26191, Picture = 26192, Shelf = 26193, Lantern = 26194, Bunting = 26195;
    const int Tree = 26140, LowLamp = 26123, Vase = 26196;

    /// <summary>Points of the screen, 0,0 at the lower left.</summary>
    static readonly Vector2
        Panel = new(1500, 540), OnFloor = new(1150, 300), OnWall = new(1150, 680), OnRail = new(1150, 990), Bin = new(130, 980);

    /// <summary>The angle of the vase on the shelf with which it comes.</summary>
    const float Leaning = -12;

    readonly Listeners listeners;
    readonly List<string> told = [];

    public FurnishingTests()
    {
        listeners = new Listeners(this);
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(House);
        Scene.InEditMode = true;
    }

    static EditTazuScene Scene => (EditTazuScene)Manager.CurScene!;

    static int Pieces => BorderCountDict.GetValueOrDefault(House);

    /// <summary>A finger pulls a piece out of the panel and carries it to a point of the screen.</summary>
    ITazuUnit Pull(int row, Vector2 to, bool letsGo = true)
    {
        TazuIndex made = default;
        var hearing = new Listeners(this);
        hearing.On(Events.EDIT_FURNITURE_ON_GENERATED, piece => made = piece);
        Events.GEN_FURNITURE_AT_SCREEN.Send(new(House, row, Panel));
        hearing.End();
        for (var step = 1; step <= 20; step++)
        {
            Events.GEN_FURNITURE_DRAGGING.Send(Vector2.Lerp(Panel, to, step / 20f));
            World.Tick();
        }
        var piece = Manager.AllUnitDict[made];
        if (letsGo)
        {
            Events.GEN_FURNITURE_DRAG_END.Send(to);
            Do("wait 0.5");
        }
        return piece;
    }

    static string Holder(ITazuUnit piece) => piece.ifDisposed ? "gone" : piece.Holder()?.TazuUnitCfg.unitName ?? "nobody";

    static Vector2 Place(ITazuUnit piece) => piece.UnitView.TrsTazu.Position.AsVector2();

    static Color? Outline(ITazuUnit piece) =>
        piece.UnitView.TrsTazu.Find("border") is { Active: true } border ? border.Get<Sprite>()!.Color : null;

    [Fact]
    public void Each_kind_of_piece_finds_its_own_surface_and_is_there_tomorrow()
    {
        ITazuUnit[] pieces =
        [
            Pull(Box, OnFloor), Pull(Mat, OnFloor), Pull(Picture, OnWall),
            Pull(Shelf, OnWall), Pull(Lantern, OnRail), Pull(Bunting, OnFloor),
        ];
        Assert.Equal(["floor", "rug_area", "wall_middle", "wall_middle", "rail", "rail"], pieces.Select(Holder));
        var before = pieces.Select(piece => (piece.UnitIndex, Place(piece), Holder(piece))).ToList();

        ComeBackTomorrow();
        Assert.All(before, one =>
        {
            var piece = Manager.AllUnitDict[one.UnitIndex];
            Assert.Equal(one.Item3, Holder(piece));
            Assert.True(Vector2.Distance(one.Item2, Place(piece)) < 0.01f, $"{piece.TazuUnitCfg.unitName} has moved");
        });
    }

    [Fact]
    public void A_vase_leans_on_its_shelf_until_a_child_has_touched_it()
    {
        var shelf = Pull(Shelf, OnWall);
        var vase = Thing("tired_vase").UnitIndex;
        Assert.Equal((shelf.TazuUnitCfg.unitName, Leaning), (Holder(Unit(vase)), Angle(vase)));
        ComeBackTomorrow();
        Assert.Equal(Leaning, Angle(vase));

        new Finger(World).TakeHold(Unit(vase)).LetGo();
        Do("wait 0.5");
        Assert.Equal((shelf.TazuUnitCfg.unitName, 0), (Holder(Unit(vase)), Angle(vase)));
        ComeBackTomorrow();
        Assert.Equal(0, Angle(vase));

        Events.TRY_ROLLBACK_TARGET_UNIT.Send(vase);
        Do("wait 2");
        Assert.Equal((shelf.TazuUnitCfg.unitName, Leaning), (Holder(Unit(vase)), Angle(vase)));

        static float Angle(TazuIndex unit) => Unit(unit).UnitView.TrsTazu.LocalAngle;
    }

    void ComeBackTomorrow()
    {
        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
    }

    static ITazuUnit Unit(TazuIndex unit) => Manager.AllUnitDict[unit];

    [Fact]
    public void A_box_on_a_box_glides_beside_it()
    {
        var first = Pull(Box, OnFloor);
        var second = Pull(Box, OnFloor);
        Assert.Equal(("floor", "floor"), (Holder(first), Holder(second)));
        Assert.False(Footprint(first).Overlaps(Footprint(second)));
        Assert.InRange(Vector2.Distance(Place(first), Place(second)), 0.1f, 4);

        static Box Footprint(ITazuUnit piece) => piece.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.Footprint!.Value;
    }

    [Fact]
    public void A_picture_on_the_floor_waits_in_red_until_it_is_hung_up_or_the_child_has_had_enough()
    {
        var picture = Pull(Picture, OnFloor);
        Assert.Equal(("tray", new Color(1, 0, 0)), (Holder(picture), Outline(picture)?.WithAlpha(1)));

        new Finger(World).TakeHold(picture).Carry(new(2, 1.5f)).LetGo();
        Assert.Equal(("wall_middle", Color.White), (Holder(picture), Outline(picture)));

        var (second, third) = (Pull(Picture, OnFloor), Pull(Picture, OnFloor));
        Assert.Equal(("gone", "tray"), (Holder(second), Holder(third)));
        Scene.InEditMode = false;
        Assert.Equal(("wall_middle", "gone", null), (Holder(picture), Holder(third), Outline(picture)));
    }

    [Fact]
    public void What_is_let_go_at_the_bin_shrinks_and_is_gone_for_good()
    {
        listeners.On(Events.UPDATE_DELETE_TWEEN_STATE, isShown => told.Add(isShown ? "bin comes" : "bin goes"));
        listeners.On(Events.BEGIN_TO_DELETE_EDIT_UNIT, () => told.Add("deleting"));
        listeners.On(Events.TRY_ROLLBACK_TARGET_UNIT, () => told.Add("reset"));
        listeners.On(Events.DRAGGER_MOVE_END, () => told.Add("dropped"));
        var box = Pull(Box, OnFloor);
        var before = Pieces;
        told.Clear();

        var finger = HoldAtBin(box);
        Assert.Equal(Layer.UI, box.UnitView.TrsTazu.Layer);
        finger.Move(OnFloor);
        Assert.Equal(Layer.TazuObj, box.UnitView.TrsTazu.Layer);
        finger.Move(Bin).LetGo();
        Do("wait 0.4");
        Assert.False(box.ifDisposed);
        Do("wait 0.2");
        Assert.Equal((true, before - 1), (box.ifDisposed, Pieces));
        Assert.Equal(["bin comes", "deleting", "reset", "bin goes"], told);
    }

    Finger HoldAtBin(ITazuUnit piece)
    {
        var finger = new Finger(World).TakeHold(piece).Move(OnFloor);
        Do("wait 0.5");    // until the bin is there
        return finger.Move(Bin);
    }

    [Theory]
    [InlineData("tired_vase")]
    [InlineData("welcome_box")]
    public void What_came_with_its_shelf_or_with_the_house_flies_home_from_the_bin(string name)
    {
        Pull(Shelf, OnWall);
        var piece = Thing(name);
        var (holder, home, before) = (Holder(piece), Place(piece), Pieces);
        HoldAtBin(piece).LetGo();
        Do("wait 1.5");
        Assert.Equal((holder, home, before), (Holder(piece), Place(piece), Pieces));
        ComeBackTomorrow();
        Assert.Equal((holder, home), (Holder(Unit(piece.UnitIndex)), Place(Unit(piece.UnitIndex))));
    }

    [Fact]
    public void Of_a_low_lamp_the_hook_stays_on_the_screen()
    {
        var lamp = Pull(LowLamp, new(0, 300), letsGo: false);
        Do("wait 0.1");
        Assert.Equal(0, OnScreen(lamp.UnitView.TrsTazu.Position).X, 1f);
    }

    [Fact]
    public void What_came_with_the_house_flies_home_when_it_still_floats_at_the_end()
    {
        var (box, cake) = (Thing("welcome_box"), Thing("birthday_cake"));
        new Finger(World).TakeHold(box).Carry(new(0.5f, 4.5f)).LetGo();
        Assert.Equal("tray", Holder(box));
        Scene.InEditMode = false;
        Do("wait 1");
        Assert.Equal(("floor", null), (Holder(box), Outline(box)));
        Assert.Equal(("welcome_box", false), (Holder(cake), cake.UnitView.TrsTazu.ActiveInTree));
    }

    [Fact]
    public void What_a_finger_pulls_out_of_the_panel_is_drawn_before_the_room()
    {
        var box = Pull(Box, OnFloor, letsGo: false);
        Assert.InRange(box.RenderOrder.OrderMin, Scene.RenderOrder.OrderMax, int.MaxValue);
    }

    [Fact]
    public void The_room_stands_still_while_a_heavy_piece_is_carried()
    {
        var tree = Pull(Tree, OnFloor);
        var camera = Manager.TazuCam.Node.Position.X;
        new Finger(World).TakeHold(tree).Move(new(800, 500)).LetGo();
        Do("wait 1");
        Assert.Equal(camera, Manager.TazuCam.Node.Position.X, 0.01f);
    }

    [Fact]
    public void A_finger_in_the_room_cant_take_what_another_pulls_out_of_the_panel()
    {
        var picture = Pull(Picture, OnFloor, letsGo: false);
        new Finger(World).TakeHold(picture).Move(OnWall).LetGo();
        Assert.Equal("nobody", Holder(picture));
        Events.GEN_FURNITURE_DRAGGING.Send(OnWall);
        World.Tick();
        Events.GEN_FURNITURE_DRAG_END.Send(OnWall);
        Assert.Equal("wall_middle", Holder(picture));
    }

    [Theory]
    [InlineData("the focus is lost", "floor")]
    [InlineData("the child stops furnishing", "floor")]
    [InlineData("the piece is locked", "floor")]
    [InlineData("the piece is reset", "gone")]
    public void A_hold_that_is_cut_short_at_the_bin_throws_nothing_away(string how, string holder)
    {
        var box = Pull(Box, OnFloor);
        HoldAtBin(box);
        switch (how)
        {
            case "the focus is lost": Events.APPLICATION_FOCUS_LOSE.Send(); break;
            case "the child stops furnishing": Scene.InEditMode = false; break;
            case "the piece is locked": Events.UPDATE_DRAGGER_VALID_STATE.Send(new(box.UnitIndex, false)); break;
            case "the piece is reset": Events.TRY_ROLLBACK_TARGET_UNIT.Send(box.UnitIndex); break;
        }
        Do("wait 1");
        Assert.Equal(holder, Holder(box));
        if (holder != "gone") Assert.Equal((Layer.TazuObj, box.DefaultScale), (box.UnitView.TrsTazu.Layer, box.UnitView.TrsTazu.Scale));
    }

    [Fact]
    public void A_piece_that_cant_be_reset_now_gets_its_size_back_and_stays()
    {
        var box = Pull(Box, OnFloor);
        box.With(unit => new Refusal(unit));
        HoldAtBin(box).LetGo();
        Do("wait 1");
        Assert.NotEqual("gone", Holder(box));
        Assert.NotEqual("nobody", Holder(box));
        Assert.Equal(box.DefaultScale, box.UnitView.TrsTazu.Scale);
    }

    sealed class Refusal(ITazuUnit inner) : TazuRollbackDefault(inner, 0)
    {
        public override bool CanBeRollbackNow() => false;
    }

    [Theory]
    [InlineData("in the hand", 1)]
    [InlineData("far from the floor", 1)]
    [InlineData("at the bin", 1)]
    [InlineData("shrinking", 0)]
    public void Leaving_in_mid_action_neither_loses_nor_doubles_a_piece(string when, int kept)
    {
        var box = Pull(Box, OnFloor);
        switch (when)
        {
            case "in the hand": new Finger(World).TakeHold(box).Move(OnWall); break;
            case "far from the floor": new Finger(World).TakeHold(box).Move(OnRail); break;
            case "at the bin": HoldAtBin(box); break;
            case "shrinking": HoldAtBin(box).LetGo(); break;
        }
        Manager.LeaveScene();
        Do("wait 1");
        Enter(House);
        Assert.Equal(kept, Manager.CurScene!.SceneUnitDict.Values.Count(unit => unit.TazuUnitCfg.id == Box));
    }

    [Fact]
    public void No_button_of_a_piece_works_while_it_can_be_moved()
    {
        var bell = Pull(Box, OnFloor).With(unit => new Bell(unit));
        new Finger(World).TakeHold(bell).LetGo();
        Assert.Equal(0, bell.Rings);
        Scene.InEditMode = false;
        new Finger(World).Touch(bell).LetGo();
        Assert.Equal(1, bell.Rings);
    }

    sealed class Bell(ITazuUnit inner) : TazuBehaviourDecoratorBase(inner, 0)
    {
        public int Rings { get; private set; }

        public override void InitBehaviour() => OnTap(() => Rings++);
    }

    [Fact]
    public void In_play_furniture_stands_fast_and_what_is_let_go_over_it_lands_in_front()
    {
        var tree = Pull(Tree, OnFloor);
        Scene.InEditMode = false;
        var (place, aboveFoot) = (Place(tree), new Vector2(0, 0.5f));
        new Finger(World).Press(OnScreen(new(place + aboveFoot, 0))).Move(OnWall).LetGo();
        Assert.Equal(place, Place(tree));

        var robe = LetGoOverTree(Bathrobe);
        Assert.Equal("floor", Holder(robe));
        Assert.True(Place(robe).Y < place.Y && robe.RenderOrder.OrderMin > tree.RenderOrder.OrderMax);

        var hidden = LetGoOverTree(Vase);
        Assert.True(Place(hidden).Y < place.Y);
        var vase = LetGoOverTree(Vase, aside: 1);    // is furniture itself, and stays where it is let go if it is seen there
        Assert.Equal(("floor", place + aboveFoot + Vector2.UnitX), (Holder(vase), Place(vase)));

        ITazuUnit LetGoOverTree(int row, float aside = 0)
        {
            var thing = TazuInteractUtils.Instance.GenerateNewUnit(row, Scene, null, ifSceneUnit: true)!;
            thing.UnitView.TrsTazu.Position = new(place + aboveFoot + new Vector2(aside, 0), 0);
            Events.DRAGGER_MOVE_END.Send(new(thing.UnitIndex, thing.GetDragEndValidatePos()));
            Do("wait 1.5");
            return thing;
        }
    }

    [Fact]
    public void Fifty_pieces_all_have_a_place_of_their_own()
    {
        var before = Pieces;
        int[] rows = [Box, Mat, Picture, Lantern, Bunting];
        var pieces = Enumerable.Range(0, 50)
            .Select(i => Pull(rows[i % rows.Length], (i % rows.Length) switch { 2 => OnWall, 3 or 4 => OnRail, _ => OnFloor }))
            .ToList();
        Assert.Equal(before + 50, Pieces);
        Assert.All(pieces, piece => Assert.Contains(Holder(piece), (string[])["floor", "rug_area", "wall_middle", "rail"]));
        var outlines = pieces.Select(piece => piece.UnitView.TrsTazu.Find("border")!.Get<Sprite>()!.Picture);
        Assert.Equal(rows.Length, outlines.Distinct().Count());
    }
}
