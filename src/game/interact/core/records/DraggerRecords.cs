using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Where a cover was put down.</summary>
public class MedicaseCoverDraggerDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public Vector3? localpos;
}
