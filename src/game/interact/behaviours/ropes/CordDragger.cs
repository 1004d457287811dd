using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the tools on a cord. A drag shows the cord and sets off the tool's particles. When the tool is let go, or pulled too
/// far, it snaps back to where its row has it.
/// </summary>
[Needs(Cord, Spray), Needs<Line>(Cord), Needs<Particles>(Spray)]
public abstract class CordDragger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    protected const string Cord = "cord", Spray = "water";

    const int Points = 15;
    const float Link = 0.25f, Reach = 4.7f;

    Rope rope = null!;
    Line lineRenderer = null!;
    Particles particleSystem = null!;

    /// <summary>The tool's resting place, in its parent's space.</summary>
    protected Vector2 endpos { get; private set; }

    /// <summary>The fixed end of the cord, in the same space.</summary>
    protected abstract Vector2 connectpos { get; }

    protected abstract float lineWidth { get; }

    public override void InitBehaviour()
    {
        endpos = Extensions.String2Vec2(TazuUnitCfg.unitPos);
        rope = new Rope(endpos, Points, Link);
        (lineRenderer, particleSystem) = (Find(Cord).Get<Line>()!, Find(Spray).Get<Particles>()!);
        lineRenderer.Enabled = false;
    }

    protected override void TouchStartTween(TazuGesture gesture) { }

    protected override void BeginDragHandle(TazuGesture gesture)
    {
        base.BeginDragHandle(gesture);
        DrawRope();
        lineRenderer.Enabled = true;
        particleSystem.Play();
    }

    protected override void DraggingHandle(TazuGesture gesture)
    {
        if (Vector2.Distance(connectpos, View.LocalPosition.AsVector2()) > Reach)
        {
            EndHold();
            return;
        }
        base.DraggingHandle(gesture);
        DrawRope();
    }

    protected override void DragEndHandle(TazuGesture gesture)
    {
        lineRenderer.Enabled = false;
        particleSystem.Stop();
        View.LocalPosition = new Vector3(endpos, 0);
    }

    /// <summary>The tool has no placer that would take it down from above the scene.</summary>
    protected override void TouchEndExtraHandle(TazuGesture gesture) => ReorderScene();

    void DrawRope()
    {
        rope.Simulate(connectpos, View.LocalPosition.AsVector2());
        rope.Draw(lineRenderer, lineWidth);

        // The line is a part of the tool's drawing, but its points lie in the space of the tool's parent.
        var (cord, room) = (lineRenderer.Node, View.Parent!);
        (cord.Scale, cord.Angle, cord.Position) = (room.Scale, room.Angle, room.Position);
    }
}
