using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Moves a lamp whose hook stays on the screen, between two heights below its upper edge.</summary>
[Needs(CEILING_MIN_NODE, CEILING_MAX_NODE)]
public sealed class TazuDraggerCeilingYLimit(ITazuUnit inner, int behaviourId) : TazuDraggerCeilingBased_EditMode(inner, behaviourId)
{
    /// <summary>Marks above the hook, as far from it as the upper edge of the screen may be at least and at most.</summary>
    const string CEILING_MIN_NODE = "ceiling_min", CEILING_MAX_NODE = "ceiling_max";

    protected override (Vector2, Vector2) Limits =>
        (new(cam.View.Min.X, cam.View.Max.Y - FromView(CEILING_MAX_NODE).Y), cam.View.Max - new Vector2(0, FromView(CEILING_MIN_NODE).Y));
}
