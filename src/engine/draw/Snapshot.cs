using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A bitmap in memory, such as a child's photo. It is saved as a PNG.</summary>
/// <param name="Pixels">Premultiplied RGBA, top row first.</param>
public sealed record Snapshot(int Width, int Height, byte[] Pixels)
{
    static readonly string[] PixelChunks = ["IHDR", "PLTE", "tRNS", "IDAT", "IEND"];

    /// <summary>A transparent texture.</summary>
    public Snapshot(int width, int height) : this(width, height, new byte[width * height * 4]) { }

    static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', (byte)'\r', (byte)'\n', 0x1A, (byte)'\n'];

    internal static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>A copy of the middle part, no larger than this bitmap.</summary>
    public Snapshot Middle(int width, int height)
    {
        var part = new Snapshot(Math.Clamp(width, 1, Width), Math.Clamp(height, 1, Height));
        var (left, top) = ((Width - part.Width) / 2, (Height - part.Height) / 2);
        for (var row = 0; row < part.Height; row++)
            Pixels.AsSpan(((top + row) * Width + left) * 4, part.Width * 4).CopyTo(part.Pixels.AsSpan(row * part.Width * 4));
        return part;
    }

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(Format(Width, Height), Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>Null when these bytes are no PNG, or claim a side longer than <paramref name="longestSide"/>.</summary>
    public static Snapshot? FromPng(byte[] png, int longestSide = int.MaxValue)
    {
        if (!png.AsSpan().StartsWith(Signature)) return null;
        using var codec = SKCodec.Create(new SKMemoryStream(PixelsOnly(png)));
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > longestSide) return null;
        using var bitmap = new SKBitmap(Format(codec.Info.Width, codec.Info.Height));
        return codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success
            ? new Snapshot(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan().ToArray())
            : null;
    }

    /// <summary>
    /// Drops comments, colour profiles and whatever else a PNG may have beside its pixels. The decoder would inflate them, and a few
    /// megabytes can hold gigabytes.
    /// </summary>
    internal static byte[] PixelsOnly(byte[] png)
    {
        const int ChunkFrame = 12;    // a chunk is its data's length, its type, its data and a checksum
        using var kept = new MemoryStream(png.Length);
        kept.Write(Signature);
        for (var rest = png.AsSpan(Signature.Length); rest.Length >= ChunkFrame;)
        {
            var length = (int)Math.Min(rest.Length, BinaryPrimitives.ReadUInt32BigEndian(rest) + (long)ChunkFrame);
            if (PixelChunks.Contains(Encoding.ASCII.GetString(rest[4..8]))) kept.Write(rest[..length]);
            rest = rest[length..];
        }
        return kept.ToArray();
    }
}
