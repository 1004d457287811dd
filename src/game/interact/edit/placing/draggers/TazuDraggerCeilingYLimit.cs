using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Moves a lamp that hangs between two heights below the upper edge of the screen.</summary>
[Needs(EDIT_LB_NODE, EDIT_RT_NODE, CEILING_MIN_NODE, CEILING_MAX_NODE)]
public sealed class TazuDraggerCeilingYLimit(ITazuUnit inner, int behaviourId) : TazuDraggerCeilingBased_EditMode(inner, behaviourId)
{
    /// <summary>Marks above the hook, as far from it as the upper edge of the screen may be at least and at most.</summary>
    const string CEILING_MIN_NODE = "ceiling_min", CEILING_MAX_NODE = "ceiling_max";

    public override Vector3 RedirectUnitPos()
    {
        var (top, place) = (cam.View.Max.Y, base.RedirectUnitPos());
        return place with { Y = Math.Clamp(place.Y, top - FromView(CEILING_MAX_NODE).Y, top - FromView(CEILING_MIN_NODE).Y) };
    }
}
