using SkiaSharp;
using Svg.Skia;

namespace QuorrinWorld.Builder;

/// <summary>The program's icon: the left half of its drawing in several sizes, and the right half for the smallest.</summary>
static class IconFile
{
    const int Side = 256;

    public static void Save(string drawing, string file)
    {
        using var svg = new SKSvg();
        svg.Load(drawing);
        (int Size, byte[] Png)[] pictures = [.. new[] { 16, 32, 48, Side }.Select(size => (size, Paint(svg.Picture!, size)))];

        using var icon = new BinaryWriter(File.Create(file));
        foreach (var number in new[] { 0, 1, pictures.Length }) icon.Write((short)number);
        var start = 6 + 16 * pictures.Length;
        foreach (var (size, png) in pictures)
        {
            icon.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);    // 256 is written as 0; one plane, 32 bits a pixel
            icon.Write(png.Length);
            icon.Write(start);
            start += png.Length;
        }
        foreach (var (_, png) in pictures) icon.Write(png);
    }

    static byte[] Paint(SKPicture drawing, int size)
    {
        using var picture = new SKBitmap(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(size / (float)Side);
        if (size == 16) canvas.Translate(-Side, 0);
        canvas.DrawPicture(drawing);
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
