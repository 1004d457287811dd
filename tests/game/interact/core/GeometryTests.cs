/*
 * Pins down the plane geometry helpers with figures small enough to check by hand, mostly on a
 * unit square.
 */
using System.Numerics;
using static QuorrinWorld.Interact.TazuInteractUtils;

namespace QuorrinWorld.Tests;

public class GeometryTests
{
    /// <summary>
    /// The corners go round in order. The test of the inner polygon pairs corners by position, so
    /// it also expects this order to be kept.
    /// </summary>
    static readonly Vector2[] square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    [Theory]
    [InlineData(0, 0, 2, 2, 0, 2, 2, 0, true)]
    [InlineData(0, 0, 1, 0, 2, -1, 2, 1, false)]
    [InlineData(0, 0, 2, 0, 1, 0, 1, 1, false)]    // only touches
    public void Two_ways_cross(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4, bool expected)
    {
        Assert.Equal(expected, GetCrossPoint(new(x1, y1), new(x2, y2), new(x3, y3), new(x4, y4), out var point));
        Assert.Equal(expected ? new Vector2(1, 1) : default, point);
    }

    [Fact]
    public void A_thing_stays_inside_when_its_middle_does()
    {
        // A thing of 0.2 by 0.4 needs half its size on each side, so the edges move in by 0.1 and
        // 0.2.
        var inner = GenerateInnerPolygon(square, new(0.2f, 0.4f));
        Vector2[] expected = [new(0.1f, 0.2f), new(0.9f, 0.2f), new(0.9f, 0.8f), new(0.1f, 0.8f)];
        Assert.All(inner.Zip(expected), corner => Assert.Equal(0, Vector2.Distance(corner.First, corner.Second), 4));
    }

    [Theory]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(1.001f, 0.5f, true)]
    [InlineData(1.01f, 0.5f, false)]
    public void A_hair_s_breadth_outside_is_inside(float x, float y, bool expected) =>
        Assert.Equal(expected, CheckPointFitInPolygon(new(x, y), square, 0.002f));

    [Fact]
    public void From_outside_the_way_to_the_middle_meets_the_edge()
    {
        Assert.True(FindPoint2PolygonCenterInterPoint(new(0.5f, 0.5f), square, new(2.5f, 0.5f), out var edge));
        Assert.Equal(new Vector2(1, 0.5f), edge);
        Assert.Equal(new Vector2(1, 1), Point2PolygonLatestPos(square, new(3, 2)));
        // This point lies inside the square, so the way to the middle crosses no edge and the
        // answer is false.
        Assert.False(FindPoint2PolygonCenterInterPoint(new(0.5f, 0.5f), square, new(0.6f, 0.5f), out _));
    }

    [Fact]
    public void The_foot_of_a_point_on_a_line_lies_no_farther_than_its_first_end()
    {
        Assert.Equal(2, DistanceFromPoint2Line(new(1, 2, 0), new(4, 0, 0), new(0, 0, 0), out var foot), 4);
        Assert.Equal(new Vector3(1, 0, 0), foot);
        // The foot would be at x 9 but is held at the first end, 4. The distance is still the 2
        // straight down to the endless line, not the 5.39 to that foot.
        Assert.Equal(2, DistanceFromPoint2Line(new(9, 2, 0), new(4, 0, 0), new(0, 0, 0), out foot), 4);
        Assert.Equal(new Vector3(4, 0, 0), foot);
    }
}
