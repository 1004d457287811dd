using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace QuorrinWorld.Desktop;

/// <summary>A window that the graphics card can paint on.</summary>
sealed unsafe class GlWindow : IDisposable
{
    const string Libraries = "on Debian: libgl1 libegl1 libgl1-mesa-dri";

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    public GlWindow(string title, int width, int height, SDL_WindowFlags flags)
    {
        Want(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        Want(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        Want(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            var reason = SDL_GetError();
            if (window != null) SDL_DestroyWindow(window);
            throw Failed("OpenGL 3.3", reason, $"install or update the graphics driver ({Libraries})");
        }
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    /// <summary>Opens the display on which windows will stand; the driver "offscreen" needs none.</summary>
    public static void OpenDisplay(string? driver = null)
    {
        if (driver != null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, driver);
        var isOpen = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        var reason = SDL_GetError();    // the next call may replace it

        // Without a desktop SDL falls back to a driver that shows nothing. That is fine only if somebody asked for it.
        var isUnseen = SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" or "evdev";
        var isAskedFor = !string.IsNullOrEmpty(SDL_GetHint(SDL_HINT_VIDEO_DRIVER));
        if (isOpen && (!isUnseen || isAskedFor)) return;
        throw Failed("a display", reason, $"start it from a desktop session that has its graphics libraries ({Libraries})");
    }

    public GL Gl { get; }

    public SDL_Window* Handle => window;

    /// <summary>Makes this the window that the calling thread paints on.</summary>
    public void Take() => SDL_GL_MakeCurrent(window, context);

    /// <summary>Lets another thread take it.</summary>
    public void Leave() => SDL_GL_MakeCurrent(window, null);

    public void Show() => SDL_GL_SwapWindow(window);

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static void Want(SDL_GLAttr attribute, int value) => SDL_GL_SetAttribute(attribute, value);

    /// <param name="reason">What SDL says; it may be empty.</param>
    static CannotStartException Failed(string need, string? reason, string remedy) =>
        new($"Quorrin World needs {need} and found none{(reason is { Length: > 0 } ? $" ({reason})" : "")}: {remedy}.");
}
