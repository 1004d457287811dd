using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>Makes antialiased white dots in several sizes, for lines and for particles without a picture.</summary>
public sealed class Brushes(LivePictures pictures)
{
    const int Smallest = 4, Largest = 128;
    const int Margin = 1;    // so that the edge can fade out within the picture

    readonly Dictionary<int, Picture> dots = [];

    /// <summary>How much wider the picture of a dot is than the dot.</summary>
    public static float Rim(Picture dot) => dot.Size.X / (dot.Size.X - 2 * Margin);

    /// <summary>Plain white, as a pattern for paint that has none.</summary>
    public Picture White => field ??= pictures.Add("white", [.. Enumerable.Repeat(byte.MaxValue, 4 * 4 * 4)], 4, 4);

    /// <summary>The dot for a width in pixels: the smallest that isn't smaller, so that its edge stays about one pixel soft.</summary>
    public Picture Dot(float width)
    {
        var size = Smallest;
        while (size < width && size < Largest) size *= 2;
        return dots.TryGetValue(size, out var dot) ? dot : dots[size] = Make(size);
    }

    Picture Make(int size)
    {
        var side = size + 2 * Margin;
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawCircle(side / 2f, side / 2f, size / 2f, paint);
        return pictures.Add($"dot {size}", bitmap.GetPixelSpan(), side, side);
    }
}
