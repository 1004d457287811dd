using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Whether a cake is out of its cover and can be eaten.</summary>
public class CakeWithCoverDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECakeCanEat? state;
}

public enum ECakeCanEat
{
    Cant = 0,
    Can = 1,
}

/// <summary>How much sugar is in a coffee.</summary>
public class CoffeeCooperateDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECoffeeCooperate? sugarState;
}

/// <summary>How much coffee is in a cup.</summary>
public class CupWithCooperateDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECoffeeCooperate? sugarState;
}

public enum ECoffeeCooperate
{
    Default = 0,
    one = 1,
    two = 2,
    three = 3,
}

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
