using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A running effect. It ends when its seconds are over; set <see cref="duration"/> to infinity to keep it.</summary>
public sealed class EffData(Node effIns, double startTimer, float duration)
{
    public Node effIns { get; } = effIns;
    public double startTimer { get; } = startTimer;
    public float duration { get; set; } = duration;
}
