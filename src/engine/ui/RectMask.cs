namespace QuorrinWorld.Engine;

/// <summary>Cuts what is written on and below its node to its rectangle; fingers find nothing outside either.</summary>
public sealed class RectMask : Component, IConfigurable
{
    /// <summary>What it leaves, in the world.</summary>
    internal Box Area => (Node.Get<RectTransform>()?.Rect ?? default).Under(Node.ToWorld);

    public void Read(Settings settings) { }
}
