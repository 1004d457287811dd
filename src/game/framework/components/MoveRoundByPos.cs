using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Circles around another node, and turns with its way like the hand of a clock.</summary>
public sealed class MoveRoundByPos : Script, IConfigurable
{
    string path = "";

    /// <summary>The middle of the circle. Without one, the node stays where it is.</summary>
    public Node? pivot { get; set; }

    /// <summary>Degrees in a tick, against the clock.</summary>
    public float velocity { get; set; } = 1;

    /// <summary>In content: <c>circling around=sun speed=2</c>, where the sun hangs on the same node as this one.</summary>
    public void Read(Settings settings) => (path, velocity) = (settings.Text("around"), settings.Number("speed", velocity));

    protected override void Start() => pivot ??= path == "" ? null : Node.Parent?.Find(path);

    protected override void Tick()
    {
        if (pivot == null) return;
        Node.Position = pivot.Position + Extensions.Rotate(Node.Position - pivot.Position, Vector3.UnitZ, velocity);
        Node.Angle += velocity;
    }
}
