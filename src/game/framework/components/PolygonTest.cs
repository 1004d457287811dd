using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// A tool for whoever draws floors: adds to its node's polygon the inner outline in which the middle of the node's box may lie,
/// and logs the angle at each corner.
/// </summary>
public sealed class PolygonTest : Script, IConfigurable
{
    public void Read(Settings settings) { }

    protected override void Start()
    {
        if (Node.Get<PolygonShape>() is not { Paths: [var outline, ..] } polygon || Node.Get<BoxShape>() is not { } box) return;
        polygon.Paths = [outline, TazuInteractUtils.GenerateInnerPolygon(outline, box.Size)];

        var edges = new Polygon2(outline).Edges.Select(edge => edge.To - edge.From).ToArray();
        for (var i = 0; i < edges.Length; i++)
            Log.Error(FormattableString.Invariant($"corner {i}: {InnerAngle(edges[i == 0 ? ^1 : i - 1], edges[i]):0.#} degrees"));
    }

    /// <summary>For an outline that runs counter-clockwise.</summary>
    static float InnerAngle(Vector2 coming, Vector2 going) =>
        180 - float.RadiansToDegrees(MathF.Atan2(Vector2.Cross(coming, going), Vector2.Dot(coming, going)));
}
