using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>What is to be seen on one node. Equal ones make one picture.</summary>
/// <param name="Markup">The node's own shapes with the definitions that they use, and nothing else.</param>
/// <param name="Frame">Where the drawing's edge cuts them, seen from the node.</param>
sealed record Shapes(string Markup, SKRect? Frame)
{
    /// <summary>A short name that no other shapes have, the same in every run.</summary>
    public string Key { get; } = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"{Frame} {Markup}")));
}
