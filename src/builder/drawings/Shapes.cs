using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>The visible shapes of one node. Nodes with equal shapes share a picture.</summary>
/// <param name="Markup">The node's own shapes with the definitions that they use, and nothing else.</param>
/// <param name="Frame">The drawing's viewBox relative to the node, which crops the shapes.</param>
sealed record Shapes(string Markup, SKRect? Frame)
{
    /// <summary>A hash of the shapes, the same in every run.</summary>
    public string Key { get; } = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"{Frame} {Markup}")));
}
