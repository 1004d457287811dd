namespace QuorrinWorld.Engine;

/// <summary>Clips drawing and touches of its node's subtree to the node's rectangle.</summary>
public sealed class RectMask : Component, IConfigurable
{
    /// <summary>The clip rectangle in the world.</summary>
    internal Box Area => (Node.Get<RectTransform>()?.Rect ?? default).Under(Node.ToWorld);

    public void Read(Settings settings) { }
}
