using System.Numerics;

namespace QuorrinWorld.Tests.Interact;

public class SceneTests : PlayTest
{
    const int Room = 1, Cup = 101, Shelf = 102;

    public SceneTests()
    {
        Toys.Unit(Cup, "cup", new(-3, 1), []);
        Toys.Unit(Shelf, "shelf", new(2, 0), []);
        Toys.Scene(Room, Cup, Shelf, Cup);
    }

    [Fact]
    public void A_scene_stands_as_its_row_says()
    {
        Open();
        Enter(Room);
        Assert.Equal([Cup, Shelf, Cup], Game.CurScene!.SceneUnitDict.Values.Select(unit => unit.TazuUnitCfg.id));
        Assert.Equal(new Vector2(2, 0), PlaceOf(Unit(Shelf)));
        Assert.Equal("2 102 shelf shelf", Unit(Shelf).UnitView.TrsTazu.Name);
    }
}
