using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Pieces of the snail's house that do something when they are touched, tried with their real drawings.</summary>
public class PlayfulFurnitureTests : FurnitureTest
{
    const int OnFloor = 250, OnWall = 640, OnRail = 990, Juggling = 2602;

    ITazuUnit Put(string name, int height = OnFloor, int x = 700) =>
        Put(DataManager.Instance.p_editFurniture!.Dict.Values.First(piece => piece.name == name).relatedUnitId, new(x, height));

    static Vector2 PlaceOf(ITazuUnit piece) => piece.UnitView.TrsTazu.Position.AsVector2();

    Finger Press(ITazuUnit piece, string node) => new Finger(World).Press(
        OnScreen(new(piece.UnitView.TrsTazu.Find(node)!.Get<TouchShape>()!.Bounds.Center, 0)));

    void Tap(ITazuUnit piece, string node)
    {
        Press(piece, node).LetGo();
        Do("wait 1.5");
    }

    void Draw(Finger finger, Vector2 way)
    {
        for (var (from, i) = (finger.Place, 1); i <= 10; i++) finger.Move(from + way * i / 10);
        finger.LetGo();
        Do("wait 0.5");
    }

    /// <summary>What is shown, which particles run, and what each moving part does.</summary>
    static string Look(ITazuUnit piece)
    {
        return string.Join(' ', piece.UnitView.TrsTazu.Subtree().Where(node => node.Name is not ("border" or "lower end")).Select(LookOf));

        static string LookOf(Node node) =>
            $"{(node.Active ? node.Name : "")}{(node.Get<Particles>() is { IsPlaying: true } ? "+" : "")}{node.Get<Animator>()?.State}";
    }

    [Theory]
    [InlineData("juggling_robot", "trigger", OnFloor, false)]
    [InlineData("whale_sprinkler", "trigger", OnFloor, true)]
    [InlineData("one_leg_basin", "", OnFloor, true)]
    [InlineData("strawberry_sink", "", OnFloor, true)]
    [InlineData("eggshell_washstand", "trigger", OnFloor, true)]
    [InlineData("eggshell_washstand", "f/1/off", OnFloor, true)]
    [InlineData("moon_dressing_table", "trigger", OnFloor, true)]
    [InlineData("magic_picture", "trigger", OnWall, true)]
    [InlineData("ceiling_stars", "trigger", OnRail, false)]
    [InlineData("cherry_pendant", "trigger", OnRail, true)]
    public void A_piece_answers_in_play_and_only_moves_in_edit_mode(string name, string button, int height, bool isKept)
    {
        var piece = Put(name, height);
        var atFirst = Look(piece);
        Tap(piece, button);
        var tapped = Look(piece);
        Assert.NotEqual(atFirst, tapped);

        IsFurnishing = true;
        Tap(piece, button);
        Assert.Equal(tapped, Look(piece));
        var before = PlaceOf(piece);
        Draw(Press(piece, ""), new(250, 0));
        Assert.InRange(PlaceOf(piece).X - before.X, 1, 4);
        IsFurnishing = false;
        Assert.Equal(tapped, Look(piece));

        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
        Do("wait 2");
        Assert.Equal(isKept ? tapped : atFirst, Look(Thing(name)));
    }

    [Fact]
    public void The_robot_is_also_heard_juggling_while_the_room_is_furnished()
    {
        Tap(Put("juggling_robot"), "trigger");
        IsFurnishing = true;
        Do("wait 1");
        Assert.Contains(Juggling, GameCore.Modules.AudioModule.Sounding);
    }

    [Theory]
    [InlineData("paper_lantern")]
    [InlineData("pear_ceiling_lamp")]
    [InlineData("nightcap_ceiling_lamp")]
    [InlineData("bubble_ceiling_lamp")]
    [InlineData("strawberry_ceiling_lamp")]
    [InlineData("merry_ceiling_lamp")]
    [InlineData("cherry_pendant")]
    public void A_ceiling_lamp_hangs_from_the_rail_however_low_a_finger_lets_go(string name)
    {
        Assert.All([100, 400, 700, 1000], height =>
        {
            var lamp = Put(name, height);
            Assert.Equal("rail", HolderOf(lamp));
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(lamp.UnitIndex);
        });
    }

    [Fact]
    public void Where_there_is_no_rail_a_ceiling_lamp_stands_before_what_is_behind_it()
    {
        const int OnPorch = 600;
        GoTo(-20);
        var armchair = Put("apple_armchair", 600, OnPorch);
        var lamp = Put("paper_lantern", 600, OnPorch);
        Assert.Equal("floor", HolderOf(lamp));
        Assert.True(lamp.RenderOrder.OrderMin > armchair.RenderOrder.OrderMax);
    }

    [Fact]
    public void An_unlit_lamp_that_is_thrown_away_takes_its_darkness_along()
    {
        var (lamp, other) = (Put("bulb_lamp"), Put("bulb_lamp", x: 1300));
        Tap(other, "trigger");
        var withOneUnlit = Darkness();
        Tap(lamp, "trigger");
        Assert.InRange(Darkness(), withOneUnlit + 0.01f, 1);

        Events.TRY_ROLLBACK_TARGET_UNIT.Send(lamp.UnitIndex);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(other.UnitIndex);
        Do("wait 1.5");
        Assert.Equal(0, Darkness());
    }

    [Fact]
    public void Nothing_that_comes_out_of_the_panel_darkens_the_house()
    {
        foreach (var piece in DataManager.Instance.p_editFurniture!.Dict.Values.Where(piece => piece.relatedUnitId != 0))
        {
            var made = Put(piece.relatedUnitId, new(700, OnFloor));
            Assert.True(Darkness() == 0, piece.name);
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(made.UnitIndex);
        }
    }

    static float Darkness() => Thing("dusk").UnitView.TrsTazu.Get<Sprite>()!.Alpha;

    [Fact]
    public void A_drawing_goes_along_with_its_easel_and_is_drawn_on_the_next_day()
    {
        var (easel, other) = (Put("tent_easel"), Put("tent_easel", x: 1300));
        Tap(easel, "brushes/1");
        Draw(Press(easel, "base"), new(60, 40));
        Tap(easel, "brushes/0");
        Draw(Press(easel, "base"), new(-60, 40));
        var (drawing, place) = (Lines(easel), LineOnEasel(easel));
        Assert.Equal(2, drawing.Count);

        IsFurnishing = true;
        Draw(Press(easel, "base"), new(-200, 0));
        IsFurnishing = false;
        Assert.Equal(drawing, Lines(easel));
        Assert.True(Vector2.Distance(place, LineOnEasel(easel)) < 0.01f);

        Do("tap tl/btn_back");
        Reopen();
        Enter(House);
        (easel, other) = (Manager.AllUnitDict[easel.UnitIndex], Manager.AllUnitDict[other.UnitIndex]);
        Assert.Equal(drawing, Lines(easel));
        Assert.Empty(Lines(other));
        Draw(Press(easel, "base"), new(0, 60));
        Assert.Equal(3, Lines(easel).Count);

        static DrawingBoard_EditMode_CB Board(ITazuUnit easel) => easel.GetTargetBehaviourDecorator<DrawingBoard_EditMode_CB>()!;
        static List<string> Lines(ITazuUnit easel) =>
            Board(easel).AllLines.ConvertAll(line => $"{line.lineIndex}: {string.Join(' ', line.Nodes)}");
        static Vector2 LineOnEasel(ITazuUnit easel)
        {
            var line = Board(easel).AllLines[0];
            return line.Root.PointToWorld(line.line.Points[0]) - PlaceOf(easel);
        }
    }

    [Theory]
    [InlineData("tent_easel")]
    [InlineData("eggshell_washstand")]
    [InlineData("moon_dressing_table")]
    public void An_outline_lies_behind_its_piece_and_in_front_of_the_room(string name)
    {
        var piece = Put(name);
        IsFurnishing = true;
        Do("wait 0.2");
        var outline = piece.UnitView.TrsTazu.Find("border")!.Get<Sprite>()!;
        Assert.True(outline.Order >= piece.RenderOrder.OrderMin);
        Assert.All(piece.UnitView.TrsTazu.GetAllBelow<Sprite>().Where(part => part != outline),
            part => Assert.True(part.Order > outline.Order, part.Node.Name));
    }

    [Fact]
    public void Juice_is_poured_and_drunk_and_the_cake_is_cut()
    {
        var (bottle, cup, cake) = (Put("berry_bottle", x: 600), Put("juice_tumbler", x: 900), Put("strawberry_cake", x: 1200));
        var finger = new Finger(World).TakeHold(bottle);
        for (var i = 0; i < 90 && !IsFull(); i++)
        {
            var neck = bottle.UnitView.TrsTazu.Find("liquid/validate")!.Position;
            finger.Move(finger.Place + (OnScreen(new(PlaceOf(cup) + new Vector2(0, 1.2f), 0)) - OnScreen(neck)) / 8);
        }
        finger.LetGo();
        Assert.True(IsFull());

        var friend = BringFriendTo(new(5, -3));
        var rim = cup.UnitView.TrsTazu.Find("validate")!.Position.AsVector2() - PlaceOf(cup);
        finger.TakeHold(cup).Carry(Part(friend, TazuRoleView.EBodyColliderType.Mouse) - rim);
        Do("wait 0.1");
        finger.LetGo();
        Assert.False(IsFull());

        Tap(cake, "collider");
        Assert.Single(Manager.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "birthday_cake_slice");

        bool IsFull() => cup.GetTargetBehaviourDecorator<AbsLiquidContainer>()!.liquidState == ELiquidState.Full;
    }
}
