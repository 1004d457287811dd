using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A grown-up friend's measures, in world units.</summary>
static class FriendSize
{
    /// <summary>From the feet up.</summary>
    public const float FeetToAnkles = 0.15f, FeetToChin = 1.42f, FeetToFace = 1.7f;

    /// <summary>With its hair.</summary>
    public const float HeadHeight = 1.8f;

    /// <summary>From cheek to cheek, and from the eyes to the nose.</summary>
    public static readonly Vector2 Face = new(1, 0.2f);
}
