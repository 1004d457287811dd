using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chain of lights that twinkles: each picture on its node and below glows up and fades at a pace of its own.</summary>
/// <remarks>In content: <c>tablelights</c>. A light is as faint as its sprite's colour says: <c>sprite color=#FFFFFF50</c>.</remarks>
public sealed class TableLights : Script, IConfigurable
{
    /// <summary>The shortest and the longest time, in seconds, in which a light glows up.</summary>
    public static readonly Vector2 AnimDurationRange = new(0.2f, 1.3f);

    public void Read(Settings settings) { }

    /// <summary>The tweens belong to the nodes of the lights, and end with them.</summary>
    protected override void Start()
    {
        foreach (var light in Node.GetAllBelow<Sprite>(inactiveToo: true))
            light.FadeTo(1, Chance.Between(AnimDurationRange.X, AnimDurationRange.Y)).Endless(Loop.Yoyo);
    }
}
