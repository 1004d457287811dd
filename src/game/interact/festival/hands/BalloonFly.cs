using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An empty component, for a balloon that nothing but its clips moves.</summary>
public sealed class BalloonFly : Component;
