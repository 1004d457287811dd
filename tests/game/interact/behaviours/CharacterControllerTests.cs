/*
 * Walks a deer that is drawn facing left to the right, turns it round and taps it, comparing clip,
 * facing and mirroring at each stage. The test builds its own clips, drawing and tree, then puts
 * the controller on the node by hand, so Init has to follow Add and precede the first move.
 */
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class CharacterControllerTests : PlayTest
{
    /// <summary>A deer that is drawn facing left.</summary>
    sealed class Deer : CommonCharcterController
    {
        /// <summary>
        /// These names must match the clip headings written to deer.clips below.
        /// </summary>
        public override string HD_ANIM_NAME => "stand";
        public override string WALK_ANIM_NAME => "walk";
        public override string CLICK_ANIM_NAME => "nod";
        public override bool ifInitRight => false;
    }

    [Fact]
    public void It_walks_facing_its_way_nods_at_a_tap_and_stands()
    {
        Write("deer.clips", "stand 1 loop\nat 0 .5\n/ y 0 2\n\nwalk 1 loop\nat 0 .5\n/ y 0 4\n\nnod .5 once\nat 0 .2\n/ turn 0 9\n");
        Draw("deer", Part("body"));
        Write("deer.tree", "body armature clips=deer");
        Build();
        var node = Extensions.InstantiateGameobject("deer")!;
        var deer = new Deer();
        node.Add(deer);
        deer.Init();

        // Forty steps of 0.1 end at x = 4, so the later target of 3 lies to the left.
        for (var step = 1; step <= 40; step++)
        {
            deer.MoveToTarget(new(step * 0.1f, 0));
            node.Position = new(step * 0.1f, 0, 0);
            World.Tick();
        }
        Assert.Equal(("walk", true, true), (deer.DbTarget.LastClip, deer.IfRight, deer.DbTarget.IsMirrored));

        deer.MoveToTarget(new(3, 0));
        Assert.Equal((false, false), (deer.IfRight, deer.DbTarget.IsMirrored));

        deer.CtrlType = CommonCharcterController.ECtrlType.Click;
        Assert.Equal("nod", deer.DbTarget.LastClip);
        // The nod plays once for .5, which 60 ticks outlast.
        Ticks(60);
        Assert.Equal((CommonCharcterController.ECtrlType.Idle, "stand"), (deer.CtrlType, deer.DbTarget.LastClip));
    }
}
