using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace QuorrinWorld.Desktop;

/// <summary>A window that the graphics card can paint on.</summary>
sealed unsafe class GlWindow : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    public GlWindow(string title, int width, int height, SDL_WindowFlags flags)
    {
        Want(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        Want(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        Want(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window == null) throw Failed("no window");
        context = SDL_GL_CreateContext(window);
        if (context == null) throw Failed("no OpenGL 3.3");
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    /// <summary>Opens the display on which windows will stand; "offscreen" needs none.</summary>
    public static void OpenDisplay(string? driver = null)
    {
        if (driver != null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, driver);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failed("no display");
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

    static InvalidOperationException Failed(string what) => new($"{what}: {SDL_GetError()}");
}
