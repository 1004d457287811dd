/*
 * Taps a curtain at rest and in motion and follows its animator through off, turnon, on and back.
 * The constructor writes the drawing, tree, clips and rows, and these must be in place before
 * Build, Open and Enter run in that order. The test then reads the animator's state after set
 * numbers of ticks.
 */
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class CurtainTests : PlayTest
{
    const int Room = 1, Curtain = 1001;

    public CurtainTests()
    {
        Draw("room");
        Draw("curtain", """
            <polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>
            <g inkscape:label="on"/><g inkscape:label="off"/><g inkscape:label="cloth"><circle r="40"/></g>
            """);
        Write("curtain.tree", "/  animator clips=curtain\ncloth  mask\n");
        Write("curtain.clips", string.Concat(Clip("on", "loop"), Clip("off", "loop"), Clip("turnon", "once then=on"),
            Clip("turnoff", "once then=off")));
        Write("room.rows", """
            scene 1 Room drawing=room range=-1920,1920
              unit 1001 curtain
                custom CurtainedDoorStateTrigger 40 state=Off
            """);
        Build();
        Open();
        Enter(Room);
    }

    /// <summary>
    /// Makes a clip of length .5. The moving ones carry "then=", which leads into the resting loop.
    /// </summary>
    static string Clip(string name, string how) => $"{name} .5 {how}\nat 0 .4\ncloth x 0 10\n\n";

    [Fact]
    public void A_curtain_ignores_taps_until_it_has_come_to_rest()
    {
        var animator = Unit(Curtain).UnitView.TrsTazu.Get<Animator>()!;
        Ticks(5);
        Assert.Equal("off", animator.State);

        Tap(Unit(Curtain));
        Ticks(10);
        Assert.Equal("turnon", animator.State);
        // This tap falls within turnon; if it counted, the curtain would not end in "on".
        Tap(Unit(Curtain));
        Ticks(90);
        Assert.Equal("on", animator.State);

        // Setting the state from code plays the closing clip too, without a tap.
        Unit(Curtain).GetTargetBehaviourDecorator<DoorStateTrigger_CB>()!.SwitchState = ESwitchState.Off;
        Ticks(90);
        Assert.Equal("off", animator.State);
    }
}
