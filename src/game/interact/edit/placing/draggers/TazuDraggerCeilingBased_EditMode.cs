using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Moves what hangs from the ceiling. The piece never leaves the screen.</summary>
[Needs(EDIT_LB_NODE, EDIT_RT_NODE)]
public class TazuDraggerCeilingBased_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId)
{
    /// <summary>The lower left and the upper right corner of what must stay on the screen.</summary>
    const string EDIT_LB_NODE = "edit_lb", EDIT_RT_NODE = "edit_rt";

    public override Vector3 RedirectUnitPos()
    {
        var (place, (one, other)) = (base.RedirectUnitPos(), Limits);
        // What is wider than the screen can be moved until it covers the whole width
        return new Vector3(Vector2.Clamp(place.AsVector2(), Vector2.Min(one, other), Vector2.Max(one, other)), place.Z);
    }

    /// <summary>Two opposite corners of the area in which the piece's own place stays.</summary>
    protected virtual (Vector2, Vector2) Limits =>
        (cam.View.Min - FromView(EDIT_LB_NODE), cam.View.Max - FromView(EDIT_RT_NODE));

    /// <summary>The way from the piece's own place to one of its nodes.</summary>
    protected Vector2 FromView(string node) => (Find(node).Position - View.Position).AsVector2();
}
