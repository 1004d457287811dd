using System.Numerics;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>The fine specks of paper that lie on everything: a small tile that the sprite shader repeats.</summary>
static class PaperGrain
{
    /// <summary>Logical pixels after which the paper repeats. The tile has four pixels for each, for fine displays.</summary>
    const int Side = 256;
    const int Pixels = Side * 2;

    static readonly Vector3 plum = new(.42f, .20f, .30f), cream = new(1, .98f, .92f);

    public static void MakeTile(GL gl)
    {
        gl.BindTexture(TextureTarget.Texture2D, gl.GenTexture());
        gl.TexImage2D<uint>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Pixels, Pixels, 0, PixelFormat.Rgba, PixelType.UnsignedByte, Tile());
        // Specks are as small as pixels: anything but the nearest one would wash them out
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
    }

    static uint[] Tile()
    {
        var (dark, light) = (Noise(seed: 7), Noise(seed: 31));
        var tile = new uint[Pixels * Pixels];
        for (var i = 0; i < tile.Length; i++)
        {
            var (below, above) = (Math.Max(0, 1.6f * dark[i] - .8f), Math.Max(0, .8f * light[i] - .42f));
            var rest = below * (1 - above);
            var color = (plum * rest + cream * above) / Math.Max(rest + above, float.Epsilon);
            tile[i] = new Color(color.X, color.Y, color.Z, rest + above).Premultiplied;
        }
        return tile;
    }

    /// <summary>Around a half. Each value is made of four that its neighbours share, so that specks are a little larger than a pixel.</summary>
    static float[] Noise(int seed)
    {
        var dice = new Random(seed);
        var grains = new float[Pixels * Pixels];
        for (var i = 0; i < grains.Length; i++) grains[i] = dice.NextSingle() - .5f;
        var noise = new float[grains.Length];
        for (var i = 0; i < noise.Length; i++)
            noise[i] = .5f + .2f * (grains[i] + grains[(i + 1) % grains.Length] + grains[(i + Pixels) % grains.Length] + grains[(i + Pixels + 1) % grains.Length]);
        return noise;
    }
}
