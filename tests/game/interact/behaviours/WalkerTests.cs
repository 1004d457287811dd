/*
 * Checks agents that walk on surfaces, and taps that must pass through such surfaces. The
 * constructor draws the parts, writes a room of rows, and subscribes to two registration events
 * before entering, since the units announce themselves to those lists. The tests then send move
 * events, let time pass and compare where the agents are.
 */
using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A garden with a pond, in which a deer and a fawn walk, and a robot that has a floor of its own.</summary>
public class WalkerTests : PlayTest
{
    const int Room = 1, Garden = 2, Deer = 3, Fawn = 4, Robot = 5, Fence = 6, Lamp = 7;

    readonly List<RobotCleanerNav_CB> robots = [];
    readonly List<CommonPolygonArea_CB> fences = [];

    public WalkerTests()
    {
        Draw("room");
        const string Ground = """<polygon class="collider" points="-900,-300 900,-300 900,500 -900,500"/>""";
        // It lies inside the ground polygon, and the walkers are expected to treat it as a hole:
        // from -2 to 2 across and from 0 down to -2.
        const string Pond = """<polygon class="collider" points="-200,0 200,0 200,200 -200,200"/>""";
        Draw("garden", Part("ground", Ground + Pond) + Part("navcollider", Ground) + Part("agent_tmpl", isOff: true));
        Write("garden.tree", "ground walkingsurface\nagent_tmpl walker speed=300 radius=20");
        Draw("deer", Part("bind") + Shape(-40, -40, 40, 40));
        Draw("floor", Part("ground", Ground) + Part("agent"));
        Write("floor.tree", "ground walkingsurface");
        Draw("fence", Part("area", Ground));
        Draw("lamp", Part("off", Shape(-40, -40, 40, 40)) + Part("on", Shape(-40, -40, 40, 40)));
        Write("room.rows", """
            scene 1 Room  drawing=room range=-120,120
              unit 7 lamp  at=0,100 order=1
                custom ClickChangeGameobjectState 1
              unit 2 garden  order=2
                custom CmnNavSurface
              unit 6 fence  order=2
                custom CommonArea
              unit 3 deer  at=-600,100 order=3
                custom CmnNavAgent surface=garden
              unit 4 fawn  drawing=deer at=600,400 order=3
                custom CmnNavAgent surface=garden
              unit 5 robot  drawing=floor order=1
                custom RobotCleanerNav
            """);
        Build();
        Open();
        // Both subscriptions must come before Enter, or the lists would miss what registers while
        // the scene loads.
        new Listeners(this).On(Events.REGISTER_ROBOT_CLEANER_NAVIGATOR, robots.Add);
        new Listeners(this).On(Events.REGISTER_CONTRAINT_AREA, fences.Add);
        Enter(Room);
    }

    /// <summary>
    /// The unit must have the behaviour; a wrong row gives null here and fails at the caller.
    /// </summary>
    static T Behaviour<T>(int row) where T : class => Unit(row).GetTargetBehaviourDecorator<T>()!;

    static Vector2 AgentOf(int row) => Behaviour<CommonNavAgent_CB>(row).NavAgent!.Node.Position.AsVector2();

    [Fact]
    public void Each_walker_has_an_agent_that_starts_where_it_stands_and_goes_with_it()
    {
        Assert.Equal((new(-6, -1), new(6, -4)), (AgentOf(Deer), AgentOf(Fawn)));

        Send(Events.COMMON_NAV_AGENT_MOVE_TO_TARGET, new(Unit(Deer).UnitIndex, new(6, -1)));
        // The lamp has no agent, so a target sent to it must move neither deer nor fawn.
        Send(Events.COMMON_NAV_AGENT_MOVE_TO_TARGET, new(Unit(Lamp).UnitIndex, new(6, -1)));
        Ticks(120);
        // The straight way at height -1 would cross the pond. At 3 units a second the deer has
        // come about 6 of its 12 units by now, which puts it beside the pond's upper edge at 0.
        Assert.True(AgentOf(Deer).Y > 0, "it doesn't walk round the pond");
        Ticks(180);
        Assert.Equal((new(6, -1), new(6, -4)), (AgentOf(Deer), AgentOf(Fawn)));

        var agent = Behaviour<CommonNavAgent_CB>(Deer).NavAgent!;
        Game.DeleteUnit(Unit(Deer));
        Assert.True(agent.IsDestroyed);
        // Deleting the unit must also take its agent out of the surface's table, leaving the fawn
        // as its one entry.
        Assert.Equal([Unit(Fawn).UnitIndex.InsId], Behaviour<CommonNavSurface_CB>(Garden).AllAgents.Keys);
    }

    [Fact]
    public void The_robots_floor_introduces_itself_once_and_drives_its_agent()
    {
        // An extra finish event on top of entering the room; the floor must still have registered
        // just once.
        Send(Events.ON_SCENE_LOAD_FINISH, Room);
        var robot = Assert.Single(robots);
        Send(Events.CLEANER_TRY_MOVE_TO_TARGET, new(1.5f, 0, 9));
        Ticks(61);
        Assert.Equal(new(1.5f, 0), robot.agent!.Node.Position.AsVector2());
    }

    /// <summary>
    /// The lamp has order 1 and lies under the garden and the fence, both of order 2 and both
    /// spread over its place. The tap must reach it all the same.
    /// </summary>
    [Fact]
    public void Fingers_reach_through_ground_and_fences()
    {
        Assert.Equal(Unit(Fence).UnitIndex, fences[0].UnitIndex);
        Tap(Unit(Lamp));
        Assert.True(Unit(Lamp).UnitView.TrsTazu.Find("on")!.Active);
    }
}
