using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>One hit of a ray. The default value is an empty slot.</summary>
/// <param name="Distance">How far the shape's node lies behind the camera.</param>
public readonly record struct RayHit(TouchShape? Shape, Vector2 Point, float Distance);

/// <summary>All live touch shapes of a world.</summary>
public sealed class TouchShapes
{
    readonly List<TouchShape> live = [];

    internal void Add(TouchShape shape) => live.Add(shape);

    internal void Remove(TouchShape shape) => live.Remove(shape);

    /// <summary>
    /// Fills <paramref name="hits"/> with the shapes under a screen point, nearest first and the newest node first among equals.
    /// Clears the other slots and returns the number of hits.
    /// </summary>
    public int Ray(Camera camera, Vector2 screenPoint, RayHit[] hits)
    {
        var eye = camera.ScreenToWorld(screenPoint);
        return Ray(eye, hits);
    }

    /// <summary>Fills the array with the touch shapes at a point of the world, and returns the number of hits.</summary>
    public int At(Vector2 worldPoint, RayHit[] hits) => Ray(new Vector3(worldPoint, 0), hits);

    int Ray(Vector3 eye, RayHit[] hits)
    {
        var point = eye.AsVector2();
        var count = 0;
        foreach (var shape in live)
        {
            if (!shape.Contains(point)) continue;
            var hit = new RayHit(shape, point, shape.Node.Position.Z - eye.Z);
            var slot = count;
            while (slot > 0 && IsBefore(hit, hits[slot - 1])) slot--;
            if (slot == hits.Length) continue;
            if (count < hits.Length) count++;
            Array.Copy(hits, slot, hits, slot + 1, count - slot - 1);
            hits[slot] = hit;
        }
        Array.Clear(hits, count, hits.Length - count);
        return count;
    }

    static bool IsBefore(RayHit one, RayHit other) =>
        one.Distance != other.Distance ? one.Distance < other.Distance : one.Shape!.Node.Id > other.Shape!.Node.Id;
}
