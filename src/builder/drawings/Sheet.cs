using System.IO.Compression;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>The pixels of a page. Places on it are told in logical pixels, whatever its density.</summary>
sealed class Sheet(int height, int density)
{
    /// <summary>Each picture's edge is repeated around it by so much, so that no neighbour shines through when it is scaled.</summary>
    public const int Rim = 2;

    readonly int width = Page.Side * density;
    readonly byte[] pixels = new byte[Page.Side * density * height * density * 4];

    public static Sheet Open(string file, int height, int density)
    {
        var sheet = new Sheet(height, density);
        using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
        stream.ReadExactly(sheet.pixels);
        return sheet;
    }

    public void Save(string file, int usedHeight)
    {
        using var stream = new DeflateStream(File.Create(file), CompressionLevel.Fastest);
        stream.Write(pixels, 0, width * usedHeight * density * 4);
    }

    public byte[] Cut(PicturePlan place)
    {
        var cut = new byte[place.Width * place.Height * density * density * 4];
        var row = place.Width * density * 4;
        for (var y = 0; y < place.Height * density; y++)
            pixels.AsSpan(((place.Y * density + y) * width + place.X * density) * 4, row).CopyTo(cut.AsSpan(y * row));
        return cut;
    }

    public void Paste(byte[] picture, PicturePlan place)
    {
        var from = MemoryMarshal.Cast<byte, uint>(picture.AsSpan());
        var to = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        var (wide, high, rim) = (place.Width * density, place.Height * density, Rim * density);
        for (var y = -rim; y < high + rim; y++)
        {
            var row = from.Slice(Math.Clamp(y, 0, high - 1) * wide, wide);
            var target = to.Slice((place.Y * density + y) * width + place.X * density - rim, wide + 2 * rim);
            target[..rim].Fill(row[0]);
            row.CopyTo(target[rim..]);
            target[(rim + wide)..].Fill(row[^1]);
        }
    }
}
