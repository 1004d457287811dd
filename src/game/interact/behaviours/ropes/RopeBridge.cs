using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rope between two siblings of its node, drawn by the node's line. The node stands at its parent's 0,0.</summary>
/// <remarks>In content: <c>line color=#8FB8C9  rope from=start to=cover points=24 link=20 wide=14</c>.</remarks>
public sealed class RopeBridge : Script, IConfigurable
{
    const float DEF_SEG_LENGTH = 0.25f, DEF_SEG_WITDH = 0.1f;
    const int DEF_SEG_NUMBER = 35;

    string startName = "", endName = "";
    float ropeSegLen, lineWidth;
    int segmentLength;
    Line lineRenderer = null!;
    Rope? rope;

    public Node StartPoint { get; private set; } = null!;

    public Node EndPoint { get; private set; } = null!;

    public void Read(Settings settings)
    {
        (startName, endName) = (settings.Text("from", "start"), settings.Text("to", "cover"));
        segmentLength = Math.Max(1, settings.Int("points", DEF_SEG_NUMBER));
        ropeSegLen = settings.Length("link", DEF_SEG_LENGTH);
        lineWidth = settings.Length("wide", DEF_SEG_WITDH);
    }

    protected override void Start()
    {
        (StartPoint, EndPoint) = (Sibling(startName), Sibling(endName));
        lineRenderer = Node.GetOrAdd<Line>();
        rope = new Rope(StartPoint.LocalPosition.AsVector2(), segmentLength, ropeSegLen);
    }

    Node Sibling(string name) => Node.Parent?.Find(name) ?? throw new InvalidOperationException($"{Node} has no sibling \"{name}\"");

    protected override void Tick()
    {
        Simulate();
        DrawRope();
    }

    void Simulate() => rope?.Simulate(StartPoint.LocalPosition.AsVector2(), EndPoint.LocalPosition.AsVector2());

    void DrawRope() => rope?.Draw(lineRenderer, lineWidth);
}
