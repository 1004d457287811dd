using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>An upright eye on the world. Cameras draw one after the other, lowest depth first.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height that it sees, in units: 5.4 shows 1080 logical pixels.</summary>
    public float OrthographicSize { get; set; } = 5.4f;

    public int Depth { get; set; }

    /// <summary>The layers that it sees.</summary>
    public HashSet<Layer> Sees { get; } = [Layer.Default, Layer.TazuObj];

    /// <summary>The part of the screen that it fills, from 0 to 1, 0,0 at the lower left.</summary>
    public Box Viewport { get; set; } = new(Vector2.Zero, Vector2.One);

    /// <summary>Painted before anything else; nothing is painted when it is clear.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>World point under a point of the screen; z is that of the camera's own node.</summary>
    public Vector3 ScreenToWorld(Vector2 screenPoint) => throw new NotImplementedException();

    public Vector2 WorldToScreen(Vector3 worldPoint) => throw new NotImplementedException();
}
