using System.Runtime.CompilerServices;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>The fine specks of paper that lie on everything: a small tile that the sprite shader repeats.</summary>
static class PaperGrain
{
    /// <summary>Logical pixels after which the paper repeats. The tile has four pixels for each, for fine displays.</summary>
    const int Side = 256;
    const int Pixels = Side * 2;

    public static void MakeTile(GL gl)
    {
        gl.BindTexture(TextureTarget.Texture2D, gl.GenTexture());
        gl.TexImage2D<uint>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Pixels, Pixels, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, Tile());
        // Specks are as small as pixels: anything but the nearest one would wash them out
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
    }

    /// <summary>Each speck is made of four grains that its neighbours share, so that most are a little larger than a pixel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]    // runs only once, on the way to the first frame
    static uint[] Tile()
    {
        var looks = new uint[4 * byte.MaxValue + 1];
        for (var sum = 0; sum < looks.Length; sum++) looks[sum] = Speck(0.2f * (sum / (float)byte.MaxValue - 2)).Premultiplied;

        var grains = new byte[Pixels * (Pixels + 2)];
        new Random(7).NextBytes(grains);
        var tile = new uint[Pixels * Pixels];
        for (var i = 0; i < tile.Length; i++) tile[i] = looks[grains[i] + grains[i + 1] + grains[i + Pixels] + grains[i + Pixels + 1]];
        return tile;
    }

    /// <summary>A speck's colour: plum above the average, a fainter cream below it.</summary>
    static Color Speck(float height) =>
        height > 0 ? new Color(.42f, .20f, .30f, 1.5f * height) : new Color(1, .98f, .92f, -.8f * height - .02f);
}
