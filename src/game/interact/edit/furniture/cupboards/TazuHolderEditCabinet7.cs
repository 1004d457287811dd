using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cupboard with one door in front of all its shelves.</summary>
/// <remarks>The door is the front of lane 2. With <c>open=1</c> in the row it stands open at first.</remarks>
[Needs("droparea", "min", "max", Shut, Open), Needs<PolygonShape>(Shut), Needs<PolygonShape>(Open)]
[Reads("open", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public class TazuHolderEditCabinet7(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropperNDropareas_EditMode(inner, behaviourId)
{
    const string Shut = "f/2/off", Open = "f/2/on";

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        InitDoorCollider(Open, Shut);
    }
}

public class EditCabinet7HolderDirty(int behaviourID) : OneDoorHolderDirty(behaviourID);
