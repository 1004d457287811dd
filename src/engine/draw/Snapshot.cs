using System.Buffers.Binary;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A bitmap in memory, such as a child's photo. It is saved as a PNG.</summary>
/// <param name="Pixels">Premultiplied RGBA, top row first.</param>
public sealed record Snapshot(int Width, int Height, byte[] Pixels)
{
    /// <summary>A transparent texture.</summary>
    public Snapshot(int width, int height) : this(width, height, new byte[width * height * 4]) { }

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

    /// <summary>Null when these bytes are no picture, or claim a side longer than <paramref name="longestSide"/>.</summary>
    public static Snapshot? FromPng(byte[] png, int longestSide = int.MaxValue)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(WithoutCompressedText(png)));
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > longestSide) return null;
        using var bitmap = new SKBitmap(Format(codec.Info.Width, codec.Info.Height));
        return codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success
            ? new Snapshot(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan().ToArray())
            : null;
    }

    /// <summary>Drops a PNG's comments, which the decoder would inflate: a few megabytes of them can hold gigabytes.</summary>
    internal static byte[] WithoutCompressedText(byte[] png)
    {
        const int SignatureLength = 8, ChunkFrame = 12;    // a chunk is its data's length, its type, its data and a checksum
        if (png is not [0x89, (byte)'P', (byte)'N', (byte)'G', _, _, _, _, ..]) return png;

        using var kept = new MemoryStream(png.Length);
        kept.Write(png, 0, SignatureLength);
        for (var rest = png.AsSpan(SignatureLength); rest.Length >= ChunkFrame;)
        {
            var length = (int)Math.Min(rest.Length, BinaryPrimitives.ReadUInt32BigEndian(rest) + (long)ChunkFrame);
            var type = rest[4..8];
            if (!type.SequenceEqual("zTXt"u8) && !type.SequenceEqual("iTXt"u8)) kept.Write(rest[..length]);
            rest = rest[length..];
        }
        return kept.ToArray();
    }
}
