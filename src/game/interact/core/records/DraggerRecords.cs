using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Where a cover was put down.</summary>
public class MedicaseCoverDraggerDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public Vector3? localpos;
}

/// <summary>The cotton candy on a stick.</summary>
public class StickDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ESugarState? sugarState;
}

public enum ESugarState
{
    Empty = 0,
    Yellow = 1,
    Blue = 2,
    Red = 3,
}
