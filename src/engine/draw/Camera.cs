using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>An upright eye on the world. Cameras draw one after the other, lowest depth first.</summary>
public sealed class Camera : Component
{
    int depth;

    /// <summary>Half the height that it sees, in units: 5.4 shows 1080 logical pixels.</summary>
    public float OrthographicSize { get; set; } = 5.4f;

    public int Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (IsLive) World.Drawing.SortCameras();
        }
    }

    /// <summary>The layers that it sees.</summary>
    public HashSet<Layer> Sees { get; private set; } = [Layer.Default, Layer.TazuObj];

    /// <summary>The part of the screen that it fills, from 0 to 1, 0,0 at the lower left.</summary>
    public Box Viewport { get; set; } = new(Vector2.Zero, Vector2.One);

    /// <summary>Painted before anything else; nothing is painted when it is clear.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>What it saw when it was last asked.</summary>
    public DrawList Seen { get; private set; } = new();

    /// <summary>The part of the world that it shows.</summary>
    public Box View
    {
        get
        {
            var pixels = Viewport.Size * ScreenSize;
            return Box.Around(Node.ToWorld.Translation, new Vector2(pixels.X / pixels.Y, 1) * 2 * OrthographicSize);
        }
    }

    /// <summary>Pixels of the window in a unit of the world.</summary>
    public float PixelsPerUnit => Viewport.Size.Y * World.Screen.Height * World.Screen.PaintedScale / (2 * OrthographicSize);

    static Vector2 ScreenSize => new(World.Screen.Width, World.Screen.Height);

    /// <summary>World point under a point of the screen; z is that of the camera's own node.</summary>
    public Vector3 ScreenToWorld(Vector2 screenPoint)
    {
        var view = View;
        return new Vector3(view.Min + (screenPoint / ScreenSize - Viewport.Min) / Viewport.Size * view.Size, Node.Position.Z);
    }

    public Vector2 WorldToScreen(Vector3 worldPoint)
    {
        var view = View;
        return (Viewport.Min + (worldPoint.AsVector2() - view.Min) / view.Size * Viewport.Size) * ScreenSize;
    }

    protected override void OnLive() => World.Drawing.Add(this);

    protected override void OnRest() => World.Drawing.Remove(this);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Camera)base.CopyFor(node);
        copy.Sees = [.. Sees];
        copy.Seen = new DrawList();
        return copy;
    }
}
