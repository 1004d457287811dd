using System.Numerics;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>An off-screen canvas, transparent at first, on which pictures are merged without a graphics card.</summary>
public sealed class RenderTexture(int width, int height) : IDisposable
{
    const int BytesPerPixel = 4;

    readonly SKBitmap bitmap = Transparent(width, height);

    public int Width => width;
    public int Height => height;

    /// <summary>Draws a picture over what is there.</summary>
    /// <param name="toPixels">From the picture's own units (<see cref="Picture.Place"/>) to pixels here, 0,0 at the lower left.</param>
    public void Draw(Picture picture, Matrix3x2 toPixels)
    {
        using var image = Cut(picture);
        using var canvas = new SKCanvas(bitmap);
        var pose = Matrix3x2.CreateScale(1, -1) * toPixels * Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, height);
        canvas.SetMatrix(new SKMatrix(pose.M11, pose.M21, pose.M31, pose.M12, pose.M22, pose.M32, 0, 0, 1));
        var place = picture.Place;
        var upsideDown = new SKRect(place.Min.X, -place.Max.Y, place.Max.X, -place.Min.Y);    // the bitmap's y grows downwards
        canvas.DrawImage(image, upsideDown, new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>
    /// Turns what is drawn into a white silhouette that reaches so many pixels further on all sides. What is fainter than half, such as
    /// a shadow, is left out.
    /// </summary>
    public void Silhouette(float margin)
    {
        const int Directions = 16;
        var white = Enumerable.Repeat(byte.MaxValue, 256).ToArray();
        var steep = Enumerable.Range(0, 256).Select(alpha => (byte)Math.Clamp((alpha - 112) * 8, 0, 255)).ToArray();
        using var ink = new SKPaint { ColorFilter = SKColorFilter.CreateTable(steep, white, white, white) };
        using var plain = new SKPaint();
        using var smooth = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(1.2f, 1.2f) };
        var ways = Enumerable.Range(0, Directions).Select(i => MathF.SinCos(i * MathF.Tau / Directions))
            .Select(way => new Vector2(way.Cos, way.Sin) * margin);
        Redraw(ink, Vector2.Zero);
        Redraw(plain, [Vector2.Zero, .. ways]);
        Redraw(smooth, Vector2.Zero);
    }

    void Redraw(SKPaint paint, params Vector2[] places)
    {
        using var drawn = SKImage.FromBitmap(bitmap);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        foreach (var place in places) canvas.DrawImage(drawn, MathF.Round(place.X), MathF.Round(place.Y), SKSamplingOptions.Default, paint);
    }

    /// <summary>Copies the lower left part of this canvas into the lower left part of a texture, as much as both have.</summary>
    public void ReadInto(Snapshot texture)
    {
        var rowLength = Math.Min(width, texture.Width) * BytesPerPixel;
        for (var up = 1; up <= Math.Min(height, texture.Height); up++)
        {
            var row = bitmap.GetPixelSpan().Slice((height - up) * bitmap.RowBytes, rowLength);
            row.CopyTo(texture.Pixels.AsSpan((texture.Height - up) * texture.Width * BytesPerPixel));
        }
    }

    public void Dispose() => bitmap.Dispose();

    static SKBitmap Transparent(int width, int height)
    {
        var bitmap = new SKBitmap(Snapshot.Format(width, height));
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    /// <summary>Copies a picture's pixels out of its atlas page.</summary>
    static SKImage Cut(Picture picture)
    {
        var page = picture.Page;
        var pageSize = new Vector2(page.Width, page.Height);
        var corner = Vector2.Round(picture.Area.Min * pageSize);
        var size = Vector2.Round(picture.Area.Size * pageSize);
        var first = ((int)corner.Y * page.Width + (int)corner.X) * BytesPerPixel;
        return SKImage.FromPixelCopy(Snapshot.Format((int)size.X, (int)size.Y), page.Pixels().Span[first..], page.Width * BytesPerPixel);
    }
}
