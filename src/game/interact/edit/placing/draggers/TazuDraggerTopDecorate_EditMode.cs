using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Moves a decoration along the upper edge of the screen.</summary>
[Needs(TOP_DECORATE_TOPNODE_NAME)]
public sealed class TazuDraggerTopDecorate_EditMode : TazuDraggerNormal_EditMode
{
    /// <summary>The mark that lies on the edge.</summary>
    const string TOP_DECORATE_TOPNODE_NAME = "tp_t";

    public TazuDraggerTopDecorate_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) => View.Find("show")?.Active = true;

    public override Vector3 RedirectUnitPos()
    {
        var mark = Find(TOP_DECORATE_TOPNODE_NAME).Position.Y - View.Position.Y;
        return base.RedirectUnitPos() with { Y = cam.View.Max.Y - mark };
    }
}
