using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class TouchTests : PlayTest
{
    const int Room = 1, Nobody = 0, Rug = 101, Table = 102, Cup = 103;

    readonly List<string> told = [];

    public TouchTests()
    {
        Toys.Unit(Rug, "rug", new(0, 0), new Vector2(8), []);
        Toys.Unit(Table, "table", new(1, 0), new Vector2(4), []);
        Toys.Unit(Cup, "cup", new(2, 0), new Vector2(1), []);
        Toys.Scene(Room, Cup, Rug, Table);
        Open();
        Enter(Room);
        Game.TouchStartEvent += gesture => Tell("touch", gesture);
        Game.ClickEvent += gesture => Tell("tap", gesture);
        Game.DragEndEvent += gesture => Tell("drag end", gesture);
    }

    void Tell(string what, TazuGesture gesture) =>
        told.Add(string.Join(' ', [what, .. gesture.RaycastRes!.Select(hit => Game.AllUnitDict[hit.key].TazuUnitCfg.unitName)]));

    /// <summary>The cup comes first in the scene, so it is drawn under the others.</summary>
    [Theory]
    [InlineData(Nobody, "tap table rug cup")]
    [InlineData(Table, "tap cup table rug")]
    [InlineData(Rug, "tap table cup rug")]
    public void A_touch_is_meant_for_what_lies_in_front_and_for_what_is_held_before_its_holder(int holder, string expected)
    {
        if (holder != Nobody) TazuBehaviourDecoratorBase.AddPath(Unit(holder).UnitIndex.InsId, Unit(Cup).UnitIndex.InsId);
        Tap(new Vector2(2, 0));
        Assert.Equal(expected, told[^1]);
    }

    [Fact]
    public void Beside_everything_a_touch_is_still_told_but_no_tap()
    {
        Tap(new Vector2(-9, 0));
        Assert.Equal(["touch"], told);
        Assert.Empty(Sounds);
    }

    [Fact]
    public void A_finger_that_wipes_over_something_fixed_stays_with_it_and_leaves_the_room_alone()
    {
        Drag(new Vector2(1, 0), new(-5, 0));
        Ticks(30);
        Assert.Equal(("tap table rug", 0), (told[^1], MathF.Round(Game.TazuCam.Node.Position.X, 2)));
    }

    [Fact]
    public void When_the_world_is_hidden_its_fingers_let_go_and_no_other_reaches_it()
    {
        World.Fingers.Press(0, OnScreen(new(2, 0)));
        Ticks(1);
        World.Fingers.Move(0, OnScreen(new(2.3f, 0)));
        Ticks(1);
        told.Clear();
        Send(Events.UPDATE_TAZUROOT_STATE, false);
        Assert.Equal(["drag end table rug cup", "tap table rug cup"], told);

        Tap(new Vector2(2, 0));
        Assert.Equal(2, told.Count);
        Send(Events.UPDATE_TAZUROOT_STATE, true);
        Tap(new Vector2(2, 0));
        Assert.Equal(4, told.Count);
    }
}
