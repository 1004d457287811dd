using SkiaSharp;
using Svg.Skia;

namespace QuorrinWorld.Builder;

/// <summary>Rasterises SVG shapes at any density.</summary>
sealed class Painter : IDisposable
{
    // Wide enough for everything that is ever drawn, so that nothing is cut before its own frame does it
    const int Reach = 8000;

    readonly SKSvg drawing = new();
    readonly SKPicture shapes;

    /// <exception cref="FormatException">The shapes can't be understood.</exception>
    public Painter(string markup)
    {
        var read = drawing.FromSvg($"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
                 width="{2 * Reach}" height="{2 * Reach}" viewBox="{-Reach} {-Reach} {2 * Reach} {2 * Reach}">{markup}</svg>
            """) ?? throw new FormatException("these shapes can't be drawn");

        // Recorded once more, because only a recorder that keeps an index tells how far the shapes reach
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(-Reach, -Reach, 2 * Reach, 2 * Reach), useRTree: true);
        canvas.Translate(-Reach, -Reach);
        read.Playback(canvas);
        shapes = recorder.EndRecording();
    }

    /// <summary>The bounds of the visible pixels plus one pixel of margin, cut to the frame.</summary>
    public SKRectI Box(SKRect? frame)
    {
        var around = SKRectI.Ceiling(SKRect.Inflate(shapes.CullRect, 1, 1), outwards: true);
        var limits = frame is { } cut ? SKRectI.Round(cut) : around;
        around.Intersect(limits);
        if (around.IsEmpty) return SKRectI.Empty;

        var seen = Seen(Paint(around, 1), around.Width, around.Height);
        if (seen.IsEmpty) return SKRectI.Empty;
        seen.Offset(around.Left, around.Top);
        seen.Inflate(1, 1);
        if (frame != null) seen.Intersect(limits);
        return seen;
    }

    static SKRectI Seen(byte[] pixels, int width, int height)
    {
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.AsSpan(y * width * 4, width * 4);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0) continue;
            var last = row.LastIndexOfAnyExcept((byte)0);
            (left, right) = (Math.Min(left, first / 4), Math.Max(right, last / 4 + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    /// <summary>The pixels of a box, premultiplied RGBA from the top row down.</summary>
    public byte[] Paint(SKRectI box, int density)
    {
        using var bitmap = new SKBitmap(Format(box.Width * density, box.Height * density));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(density);
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawPicture(shapes);
        }
        return bitmap.GetPixelSpan().ToArray();
    }

    /// <summary>The pixels of all pages: premultiplied RGBA.</summary>
    public static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public void Dispose()
    {
        shapes.Dispose();
        drawing.Dispose();
    }
}
