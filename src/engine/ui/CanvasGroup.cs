namespace QuorrinWorld.Engine;

/// <summary>Fades everything on and below its node, and decides whether fingers find it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool TakesTouches { get; set; } = true;
}
