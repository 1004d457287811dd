namespace QuorrinWorld.Interact;

/// <summary>A grown-up friend's measures, in world units.</summary>
static class FriendSize
{
    /// <summary>From the feet up.</summary>
    public const float FeetToAnkles = 0.15f, FeetToTrunk = 1, FeetToChin = 1.42f;
}
