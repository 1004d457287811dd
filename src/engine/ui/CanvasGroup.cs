namespace QuorrinWorld.Engine;

/// <summary>Fades its node's subtree, and decides whether that subtree takes touches.</summary>
public sealed class CanvasGroup : Component, IConfigurable
{
    public float Alpha { get; set; } = 1;

    public bool TakesTouches { get; set; } = true;

    public void Read(Settings settings) => (Alpha, TakesTouches) = (settings.Number("alpha", 1), !settings.Has("through"));

    internal static float AlphaAbove(Node node)
    {
        var alpha = 1f;
        for (var above = node.Parent; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        return alpha;
    }

    internal static bool AreTouchesTakenAbove(Node node)
    {
        for (var above = node.Parent; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Enabled: true, TakesTouches: false }) return false;
        return true;
    }
}
