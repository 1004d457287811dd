using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>
/// A furnished room. The floor goes from -8 to 8 and from y -4 to -1; two sofas stand on it, whose feet cover 2 x 0.4 units. Behind it a
/// wall is 3 high, with a picture. Two rugs lie on the floor.
/// </summary>
public class SurfaceTests : PlayTest
{
    const int Room = 1, Floor = 2, Tray = 3, RugArea = 4, Wall = 5;
    const int Sofa = 11, OtherSofa = 12, Picture = 13, Rug = 14, OtherRug = 15, Cup = 16;

    public SurfaceTests()
    {
        const string Disc = """<circle r="30"/>""";
        Draw("room");
        Draw("common/floor_shadow", Disc);
        Draw("floor", Area(-800, 100, 800, 400));
        Draw("wall", Area(-800, -300, 800, 0));
        Draw("tray", Area(-10, -10, 10, 10));
        Draw("sofa", Disc + Area(-100, -200, 100, 0) + Part("floorbounds", Area(-100, -40, 100, 0), isOff: true));
        Draw("picture", Disc + Area(-50, -50, 50, 50) + Part("boundsCollider", Area(-50, -50, 50, 50), isOff: true));
        Draw("rug", Disc + Area(-100, -30, 100, 30) + Part("boundsCollider", Area(-100, -30, 100, 30), isOff: true));
        Draw("cup", Disc + Area(-30, -60, 30, 0));
        Write("room.rows", $"""
            preset floor_piece
              dragger Edit_FloorBased
              placer FloorBased_EditMode holdAreaType=2
              rollback Placer
              custom EditValidParts

            preset rug
              dragger Edit_Carpet
              placer Carpet_EditMode holdAreaType=2
              rollback Placer
              custom EditValidParts

            preset wall_piece
              dragger Edit_WallBased
              placer WallBased_EditMode holdAreaType=2
              rollback Placer
              custom EditValidParts

            scene 1 Room sceneType=Edit drawing=room range=-600,600
              unit {Wall} wall order=1
                holder Wall_EditMode 1 holdAreaType=2
                  unit {Picture} picture at=0,-150
                    is wall_piece
              unit {RugArea} rugs order=2 drawing=floor
                holder Carpet_EditMode 1 holdAreaType=2
                  unit {Rug} rug at=-450,200
                    is rug
                  unit {OtherRug} other_rug at=-320,200 drawing=rug
                    is rug
              unit {Floor} floor order=3
                holder DropperBase_Editmode 1 holdAreaType=2
                  unit {Sofa} sofa at=-300,300
                    is floor_piece
                  unit {OtherSofa} other_sofa at=300,300 drawing=sofa
                    is floor_piece
                  unit {Cup} cup at=0,390
                    dragger Normal
                    placer RoleRelatedPlacer holdAreaType=0,2
                    rollback Placer
              unit {Tray} tray order=9
                holder FloatingArea_EditMode 1 holdAreaType=2
            """);
        Build();
        Open();
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(Room);
        IsFurnishing = true;
    }

    static string Area(int left, int top, int right, int bottom) =>
        $"""<polygon class="collider" points="{left},{bottom} {right},{bottom} {right},{top} {left},{top}"/>""";

    static bool IsFurnishing { set => ((EditTazuScene)Game.CurScene!).InEditMode = value; }

    static TazuHolderFloating_EditMode TheTray => TazuHolderFloating_EditMode.CurFloatingHolder!;

    static Box FeetOf(int sofa) => Unit(sofa).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.Footprint!.Value;

    static string? HolderOf(int unit) => Unit(unit).Holder()?.TazuUnitCfg.unitName;

    /// <summary>Takes a piece by its middle, so that its 0,0 moves by the same way as the finger.</summary>
    void Move(int piece, float x, float y)
    {
        var handle = Unit(piece).GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Center;
        Drag(handle, handle + new Vector2(x, y));
        Ticks(60);
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Room);
    }

    [Theory]
    [InlineData(5.6f, 0)]       // onto the other one, somewhat to its left
    [InlineData(6, 0.1f)]
    [InlineData(10.5f, -2)]     // over the corner of the floor
    public void A_sofa_glides_to_a_spot_on_the_floor_where_its_feet_touch_no_other(float x, float y)
    {
        Move(Sofa, x, y);
        Assert.Equal("floor", HolderOf(Sofa));
        Assert.False(FeetOf(Sofa).Overlaps(FeetOf(OtherSofa)));
        var feet = FeetOf(Sofa);
        Assert.True(feet.Min is { X: >= -8.01f, Y: >= -4.01f } && feet.Max is { X: <= 8.01f, Y: <= -0.99f }, $"it stands on {feet}");

        var place = PlaceOf(Unit(Sofa));
        ComeBackTomorrow();
        Assert.Equal(place, PlaceOf(Unit(Sofa)));
    }

    /// <summary>Feet are 0.4 deep, so the backmost place for a sofa is y -1.4. A rug's is y -1.3.</summary>
    [Theory]
    [InlineData(Sofa, 3.95f, "floor")]
    [InlineData(Sofa, 4.05f, "tray")]
    [InlineData(Rug, 3.95f, "rugs")]
    [InlineData(Rug, 4.05f, "tray")]
    public void Only_a_spot_within_four_units_is_near_enough(int piece, float above, string holder)
    {
        var backmost = piece == Sofa ? -1.4f : -1.3f;
        Move(piece, 0, backmost + above - PlaceOf(Unit(piece)).Y);
        Assert.Equal(holder, HolderOf(piece));
    }

    [Fact]
    public void A_piece_that_is_reset_while_the_room_is_edited_is_saved_where_it_is_shown()
    {
        var home = PlaceOf(Unit(Sofa));
        Move(Sofa, 2, 0);
        Move(OtherSofa, -6, 0);    // now it stands where the first one belongs
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(Sofa).UnitIndex);
        Ticks(120);
        Assert.Equal(home, PlaceOf(Unit(Sofa)));
        ComeBackTomorrow();
        Assert.Equal(home, PlaceOf(Unit(Sofa)));
    }

    [Fact]
    public void What_fits_nowhere_floats_at_the_same_place_of_the_screen_until_another_piece_comes()
    {
        Move(Picture, 7.5f, -4);    // behind the panel
        Assert.Equal("tray", HolderOf(Picture));
        var onScreen = OnScreen(PlaceOf(Unit(Picture))).X;
        Game.TargetCamPosX = 3;
        Ticks(120);
        Assert.Equal(onScreen, OnScreen(PlaceOf(Unit(Picture))).X, 0.5f);

        Move(Rug, 0, 8);
        Assert.Equal(("wall", "tray"), (HolderOf(Picture), HolderOf(Rug)));
        Assert.Equal([Unit(Rug).UnitIndex], TheTray.ScreenUnitDict.Keys);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]    // the room is left while the child is still furnishing
    public void What_floats_is_gone_when_the_child_stops_furnishing(bool isLeft)
    {
        Move(Picture, 0, -4);
        if (isLeft) ComeBackTomorrow();
        else IsFurnishing = false;
        Ticks(120);
        Assert.Empty(TheTray.ScreenUnitDict);
        Assert.Equal("wall", HolderOf(Picture));    // a piece of the room's own goes home; one from the panel is deleted
    }

    [Fact]
    public void The_rug_that_came_last_lies_on_top_also_after_others_have_gone()
    {
        Move(Rug, 0.2f, 0);
        Assert.Equal([OtherRug, Rug], FromBelow());
        ComeBackTomorrow();
        Assert.Equal([OtherRug, Rug], FromBelow());
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(OtherRug).UnitIndex);
        Ticks(120);
        Assert.Equal([Rug, OtherRug], FromBelow());

        static IEnumerable<int> FromBelow() =>
            ((int[])[Rug, OtherRug]).OrderBy(rug => Unit(rug).UnitView.TrsTazu.Get<Sprite>()!.Order);
    }

    [Theory]
    [InlineData(-3, -2)]      // behind a sofa's back
    [InlineData(-3.5f, 1)]    // high above it: down to the floor's far end, which the sofa doesn't hide
    [InlineData(6, -2)]       // on the bare floor
    public void What_falls_is_seen(float x, float y)
    {
        Assert.Equal(x, FootOfFallenCup(x, y).X, 0.3f);
    }

    [Fact]
    public void What_falls_behind_a_sofa_at_the_front_edge_of_the_floor_comes_to_lie_beside_it()
    {
        Move(Sofa, 0, -1);
        Assert.InRange(FootOfFallenCup(-3.2f, -3).X, -5, -4);
    }

    /// <summary>Lets the cup go, and checks that no sofa hides it.</summary>
    Vector2 FootOfFallenCup(float x, float y)
    {
        IsFurnishing = false;
        Finger().TakeHold(Unit(Cup)).Carry(new(x, y)).LetGo();
        Ticks(120);
        Assert.Equal("floor", HolderOf(Cup));
        var foot = Unit(Cup).GetDragEndValidatePos().AsVector2();
        Assert.DoesNotContain((int[])[Sofa, OtherSofa], sofa =>
            Unit(sofa).GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Contains(foot));
        return foot;
    }
}
