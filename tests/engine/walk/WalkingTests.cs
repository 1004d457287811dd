/*
 * Checks that walkers find the shortest way over a floor with holes, keep to it, make room for
 * each other and allocate no memory. FloorOf turns outlines into a shape under a room with a
 * WalkingSurface, and Walker puts an agent on that surface. A test sets Destination, which makes
 * RemainingDistance readable at once, and then ticks the world, 60 times a second, to move the
 * agents.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class WalkingTests : WorldTest
{
    /// <summary>A room of 10 x 10 with a table in its middle.</summary>
    static readonly Vector2[][] Ring = [Rectangle(-5, -5, 5, 5), Rectangle(-2, -2, 2, 2)];

    /// <summary>Two arms, 2 wide, that meet in the lower left.</summary>
    static readonly Vector2[][] Corner = [[new(-5, -5), new(5, -5), new(5, -3), new(-3, -3), new(-3, 5), new(-5, 5)]];

    /// <summary>Two tables that stand side by side, without a gap.</summary>
    static readonly Vector2[][] TwoTables = [Rectangle(-5, -5, 5, 5), Rectangle(-2, -1, 0, 1), Rectangle(0, -1, 2, 1)];

    /// <summary>
    /// A gap of 2 parts them over their whole height, so no way leads across.
    /// </summary>
    static readonly Vector2[][] TwoIslands = [Rectangle(-5, -5, -1, 5), Rectangle(1, -5, 5, 5)];

    /// <summary>
    /// After the floor come start, goal, place of arrival and length. Round the table it is √8 to
    /// the corner at -2,2, then 4 along the edge and √8 down again: 4 + 4√2. Round the corner both
    /// legs, by 1,-7 and by 7,-1, are √50 long.
    /// </summary>
    public static TheoryData<string, Vector2[][], Vector2, Vector2, Vector2, float> Ways => new()
    {
        { "straight", Ring, new(-4, -4), new(4, -3), new(4, -3), new Vector2(8, 1).Length() },
        { "round the table", Ring, new(-4, 0), new(4, 0), new(4, 0), 4 + 4 * MathF.Sqrt(2) },
        { "round a corner", Corner, new(-4, 4), new(4, -4), new(4, -4), 2 * new Vector2(1, 7).Length() },
        { "not between the tables", TwoTables, new(0, -3), new(0, 3), new(0, 3), 2 + 4 * MathF.Sqrt(2) },
        { "a goal outside", Ring, new(-4, -4), new(4, -9), new(4, -5), new Vector2(8, 1).Length() },
        { "a goal on the table", Ring, new(-4, 0), new(-1, 0), new(-2, 0), 2 },
        { "from outside", Ring, new(-8, -4), new(-4, -4), new(-4, -4), 4 },
        { "no way", TwoIslands, new(-4, 0), new(4, 0), new(-4, 0), 0 },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void The_shortest_way_leads_round_what_is_in_it(
        string name, Vector2[][] floor, Vector2 from, Vector2 to, Vector2 arrival, float length)
    {
        const float Rounding = 0.05f;    // a way keeps a pixel away from walls
        var shape = FloorOf(floor);
        var deer = Walker(shape, from);
        deer.Destination = to;
        Assert.Equal(length, deer.RemainingDistance, Rounding);
        // A goal off the floor reads back as the nearest place on it, and a goal that cannot be
        // reached as the start.
        Assert.True(Vector2.Distance(arrival, deer.Destination) < Rounding, $"{name}: to {deer.Destination}");

        // At speed 2 a way of 8 takes 240 ticks; six more make up for rounding.
        var ticks = (int)(length / deer.Speed * 60) + 6;
        for (var i = 0; i < ticks; i++)
        {
            World.Tick();
            // Whoever starts outside has to cross ground that is no floor, so that case is let
            // off.
            Assert.True(shape.Contains(PlaceOf(deer)) || !shape.Contains(from), $"{name}: {PlaceOf(deer)} is no floor");
        }
        Assert.Equal(0, deer.RemainingDistance);
        Assert.True(Vector2.Distance(arrival, PlaceOf(deer)) < Rounding, $"{name}: at {PlaceOf(deer)}");
    }

    [Fact]
    public void Four_who_change_places_walk_round_each_other_and_all_arrive()
    {
        var floor = FloorOf([Rectangle(-5, -5, 5, 5)]);
        // Each goal lies opposite its start, so all four ways cross near the middle. The 0.1 keeps
        // the two upright ways from being one line.
        Vector2[] corners = [new(-3, 0), new(3, 0), new(0, 3), new(0.1f, -3)];
        var deer = Array.ConvertAll(corners, corner => Walker(floor, corner));
        foreach (var one in deer) one.Destination = -PlaceOf(one);

        var nearest = float.PositiveInfinity;
        // Six units at speed 2 take three seconds; the other three are left for walking round.
        for (var tick = 0; tick < 60 * 6; tick++)
        {
            World.Tick();
            // Only those before i are compared with i, so each pair is measured once.
            foreach (var (i, one) in deer.Index())
                foreach (var other in deer[..i]) nearest = Math.Min(nearest, Vector2.Distance(PlaceOf(one), PlaceOf(other)));
        }
        Assert.All(deer, one => Assert.Equal(0, one.RemainingDistance));
        // Two bodies with a radius of 0.4 touch when their middles are 0.8 apart; the test fails
        // only at half of that or less.
        Assert.True(nearest > deer[0].Radius, $"they came as near as {nearest}");
    }

    [Fact]
    public void Whoever_is_carried_off_goes_on_from_there_and_stands_still_while_stopped()
    {
        var deer = Walker(FloorOf(Ring), new(-4, 0));
        deer.Destination = new(4, 0);
        Ticks(30);

        deer.IsStopped = true;
        // The depth of 7 has nothing to do with the floor and has to be kept too.
        deer.Node.Position = new(0, 4, 7);
        Ticks(30);
        Assert.Equal(new(0, 4, 7), deer.Node.Position);

        deer.IsStopped = false;
        Ticks(1);
        // From 0,4 the way touches the table's corner at 2,2 and goes on to 4,0, which is 4√2 or
        // about 5.66. The one tick takes off 0.03, well within the tolerance.
        Assert.Equal(2 + 2 * MathF.Sqrt(2) + MathF.Sqrt(8) - 2, deer.RemainingDistance, 0.1f);
    }

    [Fact]
    public void Walking_allocates_nothing()
    {
        var floor = FloorOf(Ring);
        WalkingAgent[] deer = [Walker(floor, new(-4, 0)), Walker(floor, new(4, 0))];
        foreach (var one in deer) one.Destination = new(0, 4);
        // These ticks run before the measurement, so what is set up once does not count.
        Ticks(5);
        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            // The goal changes between above and below the table, so finding a new way is measured
            // along with the walking.
            foreach (var one in deer) one.Destination = -one.Destination;
            Ticks(20);
        }));
        // Had they arrived, the measured ticks would have been spent standing.
        Assert.All(deer, one => Assert.NotEqual(0, one.RemainingDistance));
    }

    static Vector2[] Rectangle(float left, float bottom, float right, float top) =>
        [new(left, bottom), new(right, bottom), new(right, top), new(left, top)];

    static PolygonShape FloorOf(Vector2[][] outlines)
    {
        // Outlines count in the world, wherever their node lies
        var room = new Node("room") { LocalPosition = new(3, 2, 0), LocalScale = new(2, 2, 1) };
        // The room is moved and scaled, so the outlines are turned from the world into its
        // measure, which is also that of the floor node under it.
        var shape = new Node("floor", room).Add(new PolygonShape
        {
            Paths = [.. outlines.Select(path => Array.ConvertAll(path, room.PointToLocal))],
        });
        room.Add<WalkingSurface>();
        return shape;
    }

    /// <summary>
    /// The surface sits on the room, one node above the shape, hence the step to the parent.
    /// </summary>
    static WalkingAgent Walker(PolygonShape floor, Vector2 place) =>
        new Node("deer") { LocalPosition = new(place, 0) }.Add(
            new WalkingAgent { Surface = floor.Node.Parent!.Get<WalkingSurface>(), Speed = 2, Radius = 0.4f });

    static Vector2 PlaceOf(WalkingAgent walker) => walker.Node.Position.AsVector2();
}
