using Silk.NET.OpenGL;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>The fine specks of paper that lie on everything: a small tile that the sprite shader repeats.</summary>
static class PaperGrain
{
    const int Side = 256;

    public static uint MakeTile(GL gl)
    {
        var (plum, cream) = (Specks(size: .8f, seed: 7, strength: 1.6f, threshold: .8f), Specks(size: .7f, seed: 31, strength: .8f, threshold: .42f));
        var tile = new byte[Side * Side * 2];
        for (var i = 0; i < Side * Side; i++) (tile[i * 2], tile[i * 2 + 1]) = (plum[i], cream[i]);

        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.RG8, Side, Side, 0, PixelFormat.RG, PixelType.UnsignedByte, tile);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        return texture;
    }

    static byte[] Specks(float size, float seed, float strength, float threshold)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(size, size, 2, seed, new SKSizeI(Side, Side));
        using var filter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, strength, 0, 0, 0, -threshold]);
        using var shader = noise.WithColorFilter(filter);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        using var bitmap = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Alpha8));
        using var canvas = new SKCanvas(bitmap);
        canvas.DrawRect(0, 0, Side, Side, paint);
        return bitmap.Bytes;
    }
}
