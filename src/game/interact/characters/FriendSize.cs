namespace QuorrinWorld.Interact;

/// <summary>A grown-up friend's measures, in world units.</summary>
static class FriendSize
{
    /// <summary>From the feet up.</summary>
    public const float FeetToTrunk = 1, FeetToChin = 1.42f;

    /// <summary>As far down reach the touch shapes of the hands.</summary>
    public const float HandsBelowFeet = 0.2f;
}
