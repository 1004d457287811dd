using System.Numerics;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>Paints finished lines as one picture, so that a thousand of them cost a frame no more than one sprite.</summary>
/// <param name="place">The rectangle that the picture covers, in its node's space.</param>
public sealed class DriedLines(Box place) : Renderer
{
    List<Line> lines = [];
    SKBitmap? bitmap;
    Picture? picture;
    int linesInBitmap;

    public int Count => lines.Count;

    public override Box Bounds => place.Under(Node.ToWorld);

    /// <summary>Pixels of the picture for a unit of the node. In two steps, so that resizing the window seldom draws it again.</summary>
    float Resolution => Math.Min(
        (World.Screen.PaintedScale > 1 ? 2 : 1) / UnitsPerPixel, LivePictures.Largest / Math.Max(place.Size.X, place.Size.Y));

    /// <summary>Switches a line off and paints it from now on, over those that were added before. It must not change any more.</summary>
    public void Add(Line line)
    {
        line.Enabled = false;
        lines.Add(line);
    }

    /// <summary>
    /// Removes and returns the lines of which nothing is seen any more: those that later ones cover, and erasers that have
    /// nothing left to erase. Lines are taken for opaque.
    /// </summary>
    public HashSet<Line> RemoveCovered()
    {
        var size = Vector2.Round(place.Size / UnitsPerPixel);
        if (lines.Count == 0 || size.X < 1 || size.Y < 1) return [];
        using var sheet = new SKBitmap(Snapshot.Format((int)size.X, (int)size.Y));
        using var canvas = CanvasOn(sheet);
        canvas.Clear();
        foreach (var (number, line) in lines.Index())
        {
            using var pen = new SKPaint { Color = new SKColor(ColorOf(number)) };
            Draw(canvas, line, pen);
        }
        var colors = sheet.Pixels.ToHashSet();

        var seen = new List<Line>();
        foreach (var (number, line) in lines.Index())
        {
            if (!colors.Contains(new SKColor(ColorOf(number)))) continue;
            if (!line.Erases || seen.Exists(older => !older.Erases && older.Bounds.Overlaps(line.Bounds))) seen.Add(line);
        }
        var covered = lines.Except(seen).ToHashSet();
        lines = seen;
        FreePicture();
        return covered;

        static uint ColorOf(int number) => 0xFF000000 | (uint)(number + 1);
    }

    protected internal override void Paint(DrawList list)
    {
        var size = Vector2.Round(place.Size * Resolution);
        if (size.X < 1 || size.Y < 1) return;
        if (bitmap?.Width != (int)size.X)
        {
            FreePicture();
            bitmap?.Dispose();
            bitmap = new SKBitmap(Snapshot.Format((int)size.X, (int)size.Y));
        }
        // The empty picture too: it is uploaded while the scene loads, and no line has to wait for that
        if (picture == null || linesInBitmap < lines.Count) DrawNewLines(bitmap);
        list.Add(picture!, place, Node.ToWorld, Color.White);
    }

    void DrawNewLines(SKBitmap sheet)
    {
        using var canvas = CanvasOn(sheet);
        if (picture == null)
        {
            canvas.Clear();
            linesInBitmap = 0;
        }
        foreach (var line in lines.Skip(linesInBitmap))
        {
            using var pen = new SKPaint
            {
                IsAntialias = true,
                ColorF = new SKColorF(line.Color.R, line.Color.G, line.Color.B, line.Color.A),
                BlendMode = line.Erases ? SKBlendMode.DstOut : SKBlendMode.SrcOver,
            };
            Draw(canvas, line, pen);
        }
        linesInBitmap = lines.Count;

        FreePicture();
        picture = World.Drawing.LivePictures.Add("dried lines", sheet.GetPixelSpan(), sheet.Width, sheet.Height);
    }

    /// <summary>A canvas that takes places in the node's space.</summary>
    SKCanvas CanvasOn(SKBitmap sheet)
    {
        var canvas = new SKCanvas(sheet);
        canvas.Scale(sheet.Width / place.Size.X, -sheet.Height / place.Size.Y);
        canvas.Translate(-place.Min.X, -place.Max.Y);
        return canvas;
    }

    void Draw(SKCanvas canvas, Line line, SKPaint pen)
    {
        if (line.Points.Count == 0 || !Matrix3x2.Invert(Node.ToWorld, out var toNode)) return;
        var pose = line.Pose * toNode;
        using var way = new SKPathBuilder();
        way.MoveTo(OnSheet(line.Points[0]));
        foreach (var point in line.Points) way.LineTo(OnSheet(point));    // also to the first, so that a single point is a dot
        using var path = way.Detach();
        (pen.IsStroke, pen.StrokeCap, pen.StrokeJoin) = (true, SKStrokeCap.Round, SKStrokeJoin.Round);
        pen.StrokeWidth = Math.Max(line.StartWidth, line.EndWidth) * MathF.Sqrt(Math.Abs(pose.GetDeterminant()));
        canvas.DrawPath(path, pen);

        SKPoint OnSheet(Vector2 point) => Vector2.Transform(point, pose);
    }

    /// <summary>The next frame draws all lines again.</summary>
    void FreePicture()
    {
        if (picture != null) World.Drawing.LivePictures.Remove(picture);
        picture = null;
    }

    protected override void OnDestroyed()
    {
        FreePicture();
        bitmap?.Dispose();
    }
}
