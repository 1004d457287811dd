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

    public static uint MakeTile(GL gl)
    {
        var (plum, cream) = (Specks(size: .8f, seed: 7, strength: 1.6f, threshold: .8f), Specks(size: .7f, seed: 31, strength: .8f, threshold: .42f));
        var tile = new byte[Pixels * Pixels * 2];
        for (var i = 0; i < Pixels * Pixels; i++) (tile[i * 2], tile[i * 2 + 1]) = (plum[i], cream[i]);

        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.RG8, Pixels, Pixels, 0, PixelFormat.RG, PixelType.UnsignedByte, tile);
        // Specks are as small as pixels: anything but the nearest one would wash them out
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
        return texture;
    }

    /// <summary>Nobody sees where the tiles meet, because no speck is larger than a pixel or two.</summary>
    static byte[] Specks(float size, float seed, float strength, float threshold)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(size, size, 2, seed);
        using var filter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, strength, 0, 0, 0, -threshold]);
        using var shader = noise.WithColorFilter(filter);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        using var bitmap = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Alpha8));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Density);
        canvas.DrawRect(0, 0, Side, Side, paint);
        return bitmap.Bytes;
    }
}
