using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public enum Ecollider
{
    DEFAULT = 0,
    TOHIDDEN = 1,
    TOSHOW = 2,
}

/// <summary>Base of the plates whose touch shapes a rack switches off and on.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(Ecollider))]
public abstract class AbsColliderPlate_CB(ITazuUnit inner, int behaviourId)
    : SavedSwitch<Ecollider>(inner, behaviourId, Events.TRY_TO_HIDDEN_COLLIDER)
{
    public Ecollider colliderstate => state;

    protected override ref int? Saved => ref State<ColliderPlateBaseDirty>().colliderState;

    protected override int FirstState => Row.relatedIntVals.FirstOrDefault();

    protected override Action? WayTo(Ecollider wanted) => wanted switch
    {
        Ecollider.TOHIDDEN => TryToHidden,
        Ecollider.TOSHOW => TryToShow,
        _ => null,
    };

    public virtual void TryToHidden() { }

    public virtual void TryToShow() { }
}

/// <summary>A plate that switches off the touch shapes of what lies on it, and its own except for the node "collider".</summary>
[Needs(Kept)]
public sealed class ColliderPlate_CB(ITazuUnit inner, int behaviourId) : AbsColliderPlate_CB(inner, behaviourId)
{
    const string Kept = "collider";

    readonly List<TouchShape> switchedOff = [];

    public override void TryToHidden()
    {
        // Foods and other plates have a "collider" too, and only this plate's own may stay.
        switchedOff.AddRange(View.GetAllBelow<TouchShape>().Where(shape => shape.Enabled && shape.Node != Find(Kept)));
        foreach (var shape in switchedOff) shape.Enabled = false;
    }

    public override void TryToShow()
    {
        foreach (var shape in switchedOff) shape.Enabled = true;
        switchedOff.Clear();
    }
}

/// <summary>Whether a plate's touch shapes are off, as an <see cref="Ecollider"/>.</summary>
public class ColliderPlateBaseDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? colliderState;
}

public class ColliderPlateDirty(int behaviourID) : ColliderPlateBaseDirty(behaviourID);
