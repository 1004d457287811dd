using Silk.NET.OpenGL;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>The fine specks of paper that lie on everything: a small tile that the sprite shader repeats.</summary>
static class PaperGrain
{
    /// <summary>Logical pixels after which the paper repeats. The tile has four pixels for each, for fine displays.</summary>
    const int Side = 256;
    const int Density = 2;
    const int Pixels = Side * Density;

    static readonly SKColorF plum = new(.42f, .20f, .30f), cream = new(1, .98f, .92f);

    public static uint MakeTile(GL gl)
    {
        using var tile = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(tile);
        canvas.Scale(Density);
        Scatter(canvas, size: .8f, seed: 7, plum, strength: 1.6f, threshold: .8f);
        Scatter(canvas, size: .7f, seed: 31, cream, strength: .8f, threshold: .42f);

        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Pixels, Pixels, 0, PixelFormat.Rgba, PixelType.UnsignedByte, tile.GetPixelSpan());
        // Specks are as small as pixels: anything but the nearest one would wash them out
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
        return texture;
    }

    /// <summary>Nobody sees where the tiles meet, because no speck is larger than a pixel or two.</summary>
    static void Scatter(SKCanvas canvas, float size, float seed, SKColorF color, float strength, float threshold)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(size, size, 2, seed);
        using var filter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, color.Red, 0, 0, 0, 0, color.Green, 0, 0, 0, 0, color.Blue, strength, 0, 0, 0, -threshold]);
        using var shader = noise.WithColorFilter(filter);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, Side, Side, paint);
    }
}
