using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Keeps the last frame in a framebuffer, so that the next one is only repainted where it differs. The buffer is upside down and
/// BGRA like a window's, which makes copying it cheap without a graphics card.
/// </summary>
sealed class LastingPicture
{
    readonly GL gl;
    readonly Painter painter;
    readonly Changes changes = new();
    readonly uint framebuffer, pixels;
    int width, height;
    bool isCurrent;

    public LastingPicture(GL gl)
    {
        this.gl = gl;
        painter = new Painter(gl);
        (framebuffer, pixels) = (gl.GenFramebuffer(), gl.GenTexture());
    }

    /// <summary>Paints the world in this size, and leaves the picture bound to be read, the top row first.</summary>
    public void Paint(World world, int width, int height) => Renew(world, width, height, changes.Find(world, width, height));

    /// <summary>Paints the world into a rectangle of the window; the rest becomes black.</summary>
    /// <param name="afresh">As if everything had changed.</param>
    public void Show(World world, PixelArea area, bool afresh = false)
    {
        if (afresh) changes.Forget();
        var parts = changes.Find(world, area.Width, area.Height);
        // While the camera scrolls, a kept frame is of no use for the next one: paint straight into the window
        var isAllNew = parts is [var part] && part.Width >= area.Width && part.Height >= area.Height;
        if (!isAllNew) Renew(world, area.Width, area.Height, parts);

        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (isAllNew) painter.Paint(world, area, [area]);
        else CopyTo(area);
        isCurrent = !isAllNew;
    }

    void CopyTo(PixelArea area) => gl.BlitFramebuffer(0, height, width, 0, area.X, area.Y, area.X + width, area.Y + height,
        ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);

    void Renew(World world, int newWidth, int newHeight, ReadOnlySpan<PixelArea> parts)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        if ((newWidth, newHeight) != (width, height)) Resize(newWidth, newHeight);
        var whole = new PixelArea(0, 0, width, height);
        painter.Paint(world, whole, isCurrent ? parts : [whole], isUpsideDown: true);
        isCurrent = true;
    }

    unsafe void Resize(int newWidth, int newHeight)
    {
        (width, height, isCurrent) = (newWidth, newHeight, false);
        gl.BindTexture(TextureTarget.Texture2D, pixels);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)width, (uint)height, 0,
            PixelFormat.Bgra, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, pixels, 0);
    }
}
