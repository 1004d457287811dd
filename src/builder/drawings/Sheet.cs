/*
 * Keeps a page as one flat array, row after row, four bytes to a pixel. Paste fills it and Save
 * deflates it; Open inflates it again, so that Cut can take single pictures out. The file holds
 * nothing but pixels, so Open needs the size and density that the page was saved with.
 */
using System.IO.Compression;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>The pixels of a page. Positions are in logical pixels, whatever the page's density.</summary>
sealed class Sheet(SKSizeI size, int density)
{
    /// <summary>How many pixels each picture's edge is extended by, so that no neighbour bleeds in when the picture is scaled.</summary>
    public const int Rim = 2;

    readonly int width = size.Width * density;
    readonly byte[] pixels = new byte[size.Width * size.Height * density * density * 4];

    /// <summary>
    /// Throws an EndOfStreamException if the file holds fewer bytes than the size and density ask
    /// for.
    /// </summary>
    public static Sheet Open(string file, SKSizeI size, int density)
    {
        var sheet = new Sheet(size, density);
        using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
        stream.ReadExactly(sheet.pixels);
        return sheet;
    }

    public void Save(string file)
    {
        using var stream = new DeflateStream(File.Create(file), CompressionLevel.Fastest);
        stream.Write(pixels);
    }

    /// <summary>
    /// Leaves the rim out, because a place covers only the picture itself.
    /// </summary>
    public byte[] Cut(PicturePlan place)
    {
        var cut = new byte[place.Width * place.Height * density * density * 4];
        var row = place.Width * density * 4;
        for (var y = 0; y < place.Height * density; y++)
            pixels.AsSpan(((place.Y * density + y) * width + place.X * density) * 4, row).CopyTo(cut.AsSpan(y * row));
        return cut;
    }

    /// <summary>
    /// The place must keep Rim free on all sides, because the rim is written around it.
    /// </summary>
    public void Paste(byte[] picture, PicturePlan place)
    {
        var from = MemoryMarshal.Cast<byte, uint>(picture.AsSpan());
        var to = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        var (wide, high, rim) = (place.Width * density, place.Height * density, Rim * density);
        for (var y = -rim; y < high + rim; y++)
        {
            // Clamping repeats the outermost rows in the rim: at density 2, rows -4 to -1 all copy
            // row 0.
            var row = from.Slice(Math.Clamp(y, 0, high - 1) * wide, wide);
            var target = to.Slice((place.Y * density + y) * width + place.X * density - rim, wide + 2 * rim);
            target[..rim].Fill(row[0]);
            row.CopyTo(target[rim..]);
            target[(rim + wide)..].Fill(row[^1]);
        }
    }
}
