namespace QuorrinWorld.Interact;

/// <summary>How a holder holds a unit. A hold id is the bit index of an <see cref="EHoldTriggerAreaType"/>.</summary>
public static class HoldId
{
    /// <summary>Not held.</summary>
    public const int None = -1;

    /// <summary>At a fixed spot, such as a seat.</summary>
    public const int Point = 0;

    /// <summary>Wherever the unit was released, such as on a table.</summary>
    public const int Polygon = 2;

    public static EHoldTriggerAreaType AreaTypeOf(int holdId) => (EHoldTriggerAreaType)(1 << holdId);
}

/// <summary>The kinds of hold areas, as flags.</summary>
[Flags]
public enum EHoldTriggerAreaType
{
    Invalid = 0,
    Point = 1 << HoldId.Point,
    Polygon = 1 << HoldId.Polygon,
}
