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
    readonly uint color, stencil;
    int width, height;

    public Offscreen()
    {
        GlWindow.OpenDisplay("offscreen");
        window = new GlWindow("", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var gl = window.Gl;
        painter = new Painter(gl);
        (color, stencil) = (gl.GenRenderbuffer(), gl.GenRenderbuffer());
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
        Attach(color, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
        Attach(stencil, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
    }

    void Attach(uint buffer, InternalFormat format, FramebufferAttachment attachment)
    {
        var gl = window.Gl;
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, buffer);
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
