using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class SceneTests : PlayTest
{
    const int Room = 1, Attic = 2, Cup = 101, Shelf = 102, Sign = 103, ShowsNextLook = 7040001;

    public SceneTests()
    {
        Toys.Unit(Cup, "cup", new(-3, 1), []);
        Toys.Unit(Shelf, "shelf", new(2, 0), []);
        Toys.Unit(Sign, "sign", new(0, 3), [ShowsNextLook], "sun", "moon", "star");
        Toys.Add(new tazuCustomBehaviourItem { id = ShowsNextLook, relatedIntVal = 1 });
        Toys.Scene(Room, Cup, Shelf, Cup, Sign);
        Toys.Scene(Attic, Shelf);
        Open();
    }

    [Fact]
    public void A_scene_stands_as_its_row_says()
    {
        Enter(Room);
        Assert.Equal([Cup, Shelf, Cup, Sign], Game.CurScene!.SceneUnitDict.Values.Select(unit => unit.TazuUnitCfg.id));
        Assert.Equal(new Vector2(2, 0), PlaceOf(Unit(Shelf)));
        Assert.Equal("2 102 shelf shelf", Unit(Shelf).UnitView.TrsTazu.Name);
    }

    [Fact]
    public void What_a_finger_changed_is_still_so_after_a_visit_elsewhere_and_tomorrow()
    {
        Enter(Room);
        Assert.Equal("moon", Look(Sign));
        Tap(Unit(Sign));
        Assert.Equal("star", Look(Sign));

        Leave();
        Enter(Attic);
        Leave();
        Enter(Room);
        Assert.Equal("star", Look(Sign));
        Tap(Unit(Sign));
        Assert.Equal("sun", Look(Sign));

        Reopen();
        Enter(Room);
        Assert.Equal("sun", Look(Sign));
        Assert.Equal([1, 2, 3, 4], Game.CurScene!.SceneUnitDict.Keys.Select(unit => unit.InsId));
    }

    /// <summary>The sign has four pictures, all others have one.</summary>
    [Fact]
    public void Everything_in_a_scene_has_orders_of_its_own()
    {
        Enter(Room);
        var scene = Game.CurScene!;
        Assert.Equal([(2, 3), (4, 5), (6, 7), (8, 12)], Orders());
        Assert.Equal(new TazuRenderOrder(1, 12), scene.RenderOrder);

        new Node("sticker", Unit(Shelf).UnitView.TrsTazu).Add<Sprite>();
        scene.ReorderAll(Unit(Shelf));
        Assert.Equal([(2, 3), (4, 6), (7, 8), (9, 13)], Orders());
        Assert.Equal(13, scene.RenderOrder.OrderMax);

        scene.ReOrder(Renderer.HighestOrder - 20, true);
        Assert.Equal(Renderer.HighestOrder - 7, scene.RenderOrder.OrderMax);
        scene.ReorderAll(Unit(Cup));
        Assert.Equal(13, scene.RenderOrder.OrderMax);

        IEnumerable<(int, int)> Orders() => scene.OrderedUnits.Select(unit => (unit.value.OrderMin, unit.value.OrderMax));
    }

    [Fact]
    public void A_wiped_world_is_as_on_the_first_day()
    {
        Enter(Room);
        Tap(Unit(Sign));
        Leave();
        TazuInteractUtils.Instance.ClearLocalDirty();
        Assert.Equal(0, TazuIndex.TazuIndexGenerator);
        Enter(Room);
        Assert.Equal("moon", Look(Sign));
        Reopen();
        Enter(Room);
        Assert.Equal("moon", Look(Sign));
        Assert.Equal([1, 2, 3, 4], Game.CurScene!.SceneUnitDict.Keys.Select(unit => unit.InsId));
    }

    static string Look(int row) => Unit(row).UnitView.TrsTazu.Children.Single(part => part.Active).Name;
}
