using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Lots that are drawn with the world's random numbers.</summary>
static class Chance
{
    public static float Between(float one, float other) => float.Lerp(one, other, World.Current.Random.NextSingle());

    /// <summary>A point of the rectangle with these opposite corners.</summary>
    public static Vector3 Between(Vector3 one, Vector3 other) => new(Between(one.X, other.X), Between(one.Y, other.Y), other.Z);

    public static T OneOf<T>(IReadOnlyList<T> items) => items[World.Current.Random.Next(items.Count)];

    public static bool OneIn(int cases) => World.Current.Random.Next(cases) == 0;
}
