namespace QuorrinWorld.Interact;

/// <summary>The ways to lie in a holder.</summary>
public static class HoldId
{
    /// <summary>In nobody's.</summary>
    public const int None = -1;

    /// <summary>At a fixed spot, such as a seat.</summary>
    public const int Point = 0;

    /// <summary>Wherever it was let go, such as on a table.</summary>
    public const int Polygon = 2;
}
