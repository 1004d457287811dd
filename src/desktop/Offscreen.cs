using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>Paints the world into memory, without any display: for tests and for looking at drawings.</summary>
public sealed class Offscreen : IDisposable
{
    readonly GlWindow window;
    readonly Painter painter;
    readonly uint pixels;
    int width, height;

    public Offscreen()
    {
        GlWindow.OpenDisplay("offscreen");
        window = new GlWindow("", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var gl = window.Gl;
        painter = new Painter(gl);
        pixels = gl.GenRenderbuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, gl.GenFramebuffer());
        window.Leave();
    }

    /// <summary>The picture that a window would show now, one pixel for each logical pixel times <paramref name="density"/>.</summary>
    public SKBitmap Render(World world, float density = 1)
    {
        window.Take();
        var size = new SKSizeI((int)(world.Screen.Width * density), (int)(world.Screen.Height * density));
        Resize(size.Width, size.Height);
        painter.Paint(world, new PixelArea(0, 0, width, height));
        var picture = Read();
        window.Leave();
        return picture;
    }

    void Resize(int newWidth, int newHeight)
    {
        if ((width, height) == (newWidth, newHeight)) return;
        (width, height) = (newWidth, newHeight);
        var gl = window.Gl;
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, pixels);
    }

    /// <summary>The graphics card counts rows from the bottom, pictures from the top.</summary>
    unsafe SKBitmap Read()
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var rows = new byte[width * height * 4];
        fixed (byte* start = rows) window.Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        var pixels = picture.GetPixelSpan();
        for (var row = 0; row < height; row++) rows.AsSpan((height - 1 - row) * width * 4, width * 4).CopyTo(pixels[(row * width * 4)..]);
        return picture;
    }

    public void Dispose()
    {
        window.Take();
        window.Dispose();
    }
}
