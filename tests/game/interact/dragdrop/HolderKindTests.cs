using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuHolderDecorator;

namespace QuorrinWorld.Tests;

/// <summary>The shelf of the test room as other kinds of holders.</summary>
public class HolderKindTests : RoomTest
{
    /// <summary>The shelf gets two points, at -4,1.5 and at -2,1.7; the second one is turned.</summary>
    void MakeShelf(string kind, string words = "")
    {
        Draw("shelf", """
            <g inkscape:label="droparea"><polygon class="collider" points="-150,-100 150,-100 150,50 -150,50"/></g>
            <g inkscape:label="points">
              <g inkscape:label="a" transform="translate(-100 50)"/><g inkscape:label="b" transform="translate(100 30) rotate(-30)"/>
            </g>
            """);
        Update(("AreaDropperHolder 1 area=droparea", $"{kind} 1 {words} area=droparea"));
        Put("ball", 0, -4);
    }

    [Fact]
    public void Each_thing_falls_to_the_nearest_free_point_until_all_are_taken()
    {
        MakeShelf("MultiPointAreaDropper");
        Put("cup", -2.2f, 2.5f);
        Put("plate", -2.2f, 2.5f);
        Put("book", -2.2f, 2.5f);
        Assert.Equal(("shelf -2,1.7", "shelf -4,1.5"), (Where("cup"), Where("plate")));
        Assert.StartsWith("floor", Where("book"));

        Reopen();
        Enter(Room);
        Put("cup", 3, -1);
        Put("book", -4, 2.5f);
        Assert.Equal(("shelf -2,1.7", "shelf -4,1.5"), (Where("book"), Where("plate")));
    }

    [Fact]
    public void A_thing_moves_and_turns_to_the_point_of_its_kind_and_stays_so()
    {
        MakeShelf("HolderMultiPointWithRot", "validUnitIds=12;1,11;1");
        Put("cup", -4, 2.5f);
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal("shelf -2,1.7", Where("cup"));
            Assert.Equal(30, Thing("cup").UnitView.TrsTazu.LocalAngle, 0.01f);
            Reopen();
            Enter(Room);
        }
    }

    sealed class Furniture(ITazuUnit inner, int behaviourId, Box footprint) : TazuPlacerRoleRelated(inner, behaviourId)
    {
        public override Box? Footprint => footprint;
    }

    /// <summary>A piece of 1 by 1 is released a little right of the centre of another one that is 2 by 4.</summary>
    [Theory]
    [InlineData(ECheckPolicy.Default, 1.53f, 0)]
    [InlineData(ECheckPolicy.Y_First, 0.5f, 2.53f)]
    [InlineData(ECheckPolicy.Most_Nearest, 0.5f, -2.53f)]
    public void Furniture_finds_a_free_spot_beside_the_piece_that_is_in_its_way(ECheckPolicy policy, float x, float y)
    {
        var table = Thing("table").GetTargetBehaviourDecorator<TazuHolderDecorator>()!;
        var newcomer = Thing("ball").GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
        Thing("cup").With(cup => new Furniture(cup, newcomer.BehaviourId, Box.Around(Vector2.Zero, new(2, 4))));
        var footprint = Box.Around(new Vector2(0.5f, 0), Vector2.One);
        newcomer.UnitView.TrsTazu.Position = new Vector3(footprint.Center, 0);

        Vector2[] floor = [new(-5, -5), new(5, -5), new(5, 5), new(-5, 5)];
        Assert.True(table.TryFindPlaceAtEditFloor(policy, floor, newcomer, footprint, out var spot));
        Assert.True(Vector2.Distance(new(x, y), spot.AsVector2()) < 0.001f, $"found {spot}");

        Vector2[] cramped = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];
        Assert.False(table.TryFindPlaceAtEditFloor(policy, cramped, newcomer, footprint, out _));
    }
}
