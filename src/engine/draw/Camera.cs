using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>An orthographic camera that doesn't rotate. Cameras draw one after the other, lowest depth first.</summary>
public sealed class Camera : Component
{
    int depth;

    /// <summary>Half the visible height, in units: 5.4 shows 1080 logical pixels.</summary>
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

    /// <summary>The node layers that this camera draws.</summary>
    public HashSet<Layer> Sees { get; private set; } = [Layer.Default, Layer.TazuObj];

    /// <summary>The camera's part of the screen, from 0 to 1, 0,0 at the lower left.</summary>
    public Box Viewport { get; set; } = new(Vector2.Zero, Vector2.One);

    /// <summary>The colour that the viewport is cleared to; a transparent one clears nothing.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>The draw list of the last <see cref="Drawing.Show"/>.</summary>
    public DrawList Seen { get; private set; } = new();

    /// <summary>The pixels of the picture into which the camera is painted; null for a camera that draws on the screen.</summary>
    public Vector2? TargetSize { get; init; }

    /// <summary>The visible rectangle of the world.</summary>
    public Box View
    {
        get
        {
            var pixels = TargetSize ?? Viewport.Size * ScreenSize;
            return Box.Around(Node.ToWorld.Translation, new Vector2(pixels.X / pixels.Y, 1) * 2 * OrthographicSize);
        }
    }

    /// <summary>Pixels of the window in a unit of the world.</summary>
    public float PixelsPerUnit =>
        (TargetSize?.Y ?? Viewport.Size.Y * World.Screen.Height * World.Screen.PaintedScale) / (2 * OrthographicSize);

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

    /// <summary>What the camera shows in a part of the screen, one pixel for each of the screen's.</summary>
    public Snapshot Photograph(Box part)
    {
        var (low, high) = (ScreenToWorld(part.Min), ScreenToWorld(part.Max));
        var lens = new Camera { OrthographicSize = (high.Y - low.Y) / 2, TargetSize = part.Size, Sees = Sees };
        return new Node("lens", Node) { Position = (low + high) / 2 }.Add(lens).ShootOnce();
    }

    /// <summary>Paints one picture of the <see cref="TargetSize"/> without a window, and destroys the camera's node.</summary>
    internal Snapshot ShootOnce()
    {
        var pixels = TargetSize!.Value;
        var photo = SoftwarePainter.Paint(World.Drawing.Show(this), (int)pixels.X, (int)pixels.Y);
        Node.Destroy();
        return photo;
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
