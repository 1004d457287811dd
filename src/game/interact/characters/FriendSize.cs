namespace QuorrinWorld.Interact;

/// <summary>A grown-up friend's measures, in world units.</summary>
static class FriendSize
{
    /// <summary>From the feet up.</summary>
    public const float FeetToTrunk = 1, FeetToChin = 1.42f;

    /// <summary>As far down reach a small person's touch shapes for the hands. What is put down lower stays there.</summary>
    public const float SmallHandsBelowFeet = 0.3f;
}
