using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>
/// The picture on the graphics card. A window forgets its pixels once they have been shown; these stay, so that the next
/// picture needs painting only where it differs.
/// </summary>
sealed class LastingPicture(GL gl)
{
    readonly uint framebuffer = gl.GenFramebuffer(), pixels = gl.GenRenderbuffer();
    int width, height;

    /// <summary>What is painted next goes here. In another size than before nothing is there yet.</summary>
    public void Use(int newWidth, int newHeight)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        if ((newWidth, newHeight) == (width, height)) return;
        (width, height) = (newWidth, newHeight);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, pixels);
    }

    /// <summary>Copies it into the window, with its lower left corner at this place; the rest becomes black.</summary>
    public void Show(int x, int y)
    {
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.BlitFramebuffer(0, 0, width, height, x, y, x + width, y + height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }
}
