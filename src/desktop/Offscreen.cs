using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>Paints the world into memory, without any display: for tests and for looking at drawings.</summary>
public sealed class Offscreen : IDisposable
{
    readonly GlWindow window;
    readonly LastingPicture lasting;

    public Offscreen()
    {
        GlWindow.OpenDisplay("offscreen");
        window = new GlWindow("", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        lasting = new LastingPicture(window.Gl);
        window.Leave();
    }

    /// <summary>The picture that a window would show now, one pixel for each logical pixel times <paramref name="density"/>.</summary>
    public SKBitmap Render(World world, float density = 1)
    {
        window.Take();
        var (width, height) = ((int)(world.Screen.Width * density), (int)(world.Screen.Height * density));
        lasting.Paint(world, width, height);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        window.Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, picture.GetPixelSpan());
        window.Leave();
        return picture;
    }

    public void Dispose()
    {
        window.Take();
        window.Dispose();
    }
}
