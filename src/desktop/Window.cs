using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace QuorrinWorld.Desktop;

/// <summary>
/// The game's window: shows the world, lets it tick and hands it mouse and fingers. The picture's shape is that of the
/// display at start; after that the window may have any shape, and bars fill what is left.
/// </summary>
sealed unsafe class Window : IDisposable
{
    const float Narrowest = 4 / 3f, Widest = 21 / 9f;
    const float PartOfDisplay = 0.9f;
    const float FineDisplay = 1.3f;    // pixels for each logical one, from which on finer pages are worth their memory

    static Window? open;

    readonly World world;
    readonly GlWindow window;
    readonly LastingPicture picture;
    readonly FingerPaths paths;
    readonly Pace pace = new();
    volatile bool isOver;

    public Window(World world)
    {
        this.world = world;
        paths = new FingerPaths(world.Fingers, world.Screen);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");    // the click that brings the window to the front counts too
        GlWindow.OpenDisplay();
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XSetErrorHandler(&GoOn);
            XSetIOErrorHandler(&SaveBeforeTheEnd);
        }
        var (shape, height, _) = MeasureDisplay();
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = new GlWindow("Quorrin World", (int)(height * PartOfDisplay * shape), (int)(height * PartOfDisplay), flags);
        if (!OperatingSystem.IsWindows()) ShowIcon();    // Windows takes the program's, and has one for each size
        picture = new LastingPicture(window.Gl);
        SDL_GL_SetSwapInterval(1);

        // While a window is moved or resized, some systems keep the loop standing still: then this paints.
        open = this;
        SDL_AddEventWatch(&PaintWhenExposed, 0);
    }

    void ShowIcon()
    {
        using var icon = SKBitmap.Decode(Assembly.GetExecutingAssembly().GetManifestResourceStream("icon"));
        using var pixels = icon.Copy(SKColorType.Rgba8888);
        var surface = SDL_CreateSurfaceFrom(
            pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window.Handle, surface);
        SDL_DestroySurface(surface);
    }

    static string? PreferredLanguage()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        if (locales == null) return null;
        var language = count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->language) : null;
        SDL_free(locales);
        return language;
    }

    static double Now => SDL_GetTicksNS() / 1e9;

    /// <summary>Whether the display has enough pixels for pages of double density.</summary>
    public static bool IsDisplayFine
    {
        get
        {
            GlWindow.OpenDisplay();
            return MeasureDisplay().Density > 1;
        }
    }

    /// <summary>Chooses the picture's shape, and the language. What a scene looks like depends on them.</summary>
    public static void SuitToDisplay(World world)
    {
        var (shape, _, density) = MeasureDisplay();
        world.Screen.Settle((int)MathF.Round(Screen.StandardHeight * shape), Screen.StandardHeight, density: density);
        world.Language = PreferredLanguage() ?? world.Language;
    }

    static (float Shape, float Height, int Density) MeasureDisplay()
    {
        var mode = SDL_GetDesktopDisplayMode(SDL_GetPrimaryDisplay());
        var display = mode == null ? new Vector2(Screen.StandardWidth, Screen.StandardHeight) : new Vector2(mode->w, mode->h);
        var shape = Math.Clamp(display.X / display.Y, Narrowest, Widest);
        var height = Math.Min(display.Y, display.X / shape);
        var pixels = height * (mode == null ? 1 : mode->pixel_density);
        return (shape, height, pixels > Screen.StandardHeight * FineDisplay ? 2 : 1);
    }

    /// <summary>Plays until the window is closed, or the system ends the program because it shuts down.</summary>
    public void Run(SoundCard soundCard)
    {
        using var terminated = CloseAt(PosixSignal.SIGTERM);
        using var interrupted = CloseAt(PosixSignal.SIGINT);
        using var hungUp = CloseAt(PosixSignal.SIGHUP);
        try
        {
            PlayOn(soundCard);
        }
        finally
        {
            world.Close();    // also when a graphics driver throws because its card or display has gone
        }
    }

    void PlayOn(SoundCard soundCard)
    {
        while (true)
        {
            TakeEvents();
            RestWhileMinimized(soundCard);
            if (isOver || world.IsQuitting) return;
            var now = Now;
            var ticks = pace.TicksDue(now, world.Screen.FrameRate);
            if (ticks == 0)
            {
                SDL_DelayNS((ulong)(pace.Rest(now, world.Screen.FrameRate) * 1e9));
                continue;
            }
            for (; ticks > 0; ticks--)
            {
                paths.Deliver(ticks);
                world.Tick();
            }
            UpdateTextInput();
            Paint();
        }
    }

    /// <summary>Nobody sees or needs the game now: time and sounds stand still until the window is back.</summary>
    void RestWhileMinimized(SoundCard soundCard)
    {
        const int LongestWait = 200;    // in milliseconds: a signal to end the program is no event
        if (!IsMinimized) return;
        soundCard.Pause();
        while (IsMinimized && !isOver)
        {
            SDL_WaitEventTimeout(null, LongestWait);
            TakeEvents();
        }
        if (!isOver) soundCard.Resume();
    }

    /// <summary>Asks for text only while a field has the focus, because the system may show a keyboard on the screen for it.</summary>
    void UpdateTextInput()
    {
        var isWanted = world.Keyboard.Focus != null;
        if (isWanted == SDL_TextInputActive(window.Handle)) return;
        if (isWanted) SDL_StartTextInput(window.Handle);
        else SDL_StopTextInput(window.Handle);
    }

    PosixSignalRegistration CloseAt(PosixSignal signal) => PosixSignalRegistration.Create(signal, call =>
    {
        call.Cancel = true;    // or the world would end before it is saved
        isOver = true;
    });

    void Paint()
    {
        picture.Show(world, Frame.Fit(world.Screen, PixelSize).Area);
        window.Show();
    }

    bool FillsScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window.Handle) & flag) != 0;

    Vector2 PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window.Handle, &width, &height);
            return new Vector2(width, height);
        }
    }

    void TakeEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            switch (happened.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                    isOver = true;
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key is { key: SDL_Keycode.SDLK_F11 } key && !key.repeat:
                    SDL_SetWindowFullscreen(window.Handle, !FillsScreen);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_ESCAPE && FillsScreen:
                    SDL_SetWindowFullscreen(window.Handle, false);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_BACKSPACE:
                    world.Keyboard.Erase();
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER:
                    world.Keyboard.Enter();
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    world.Keyboard.Type(Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    paths.LetGo();
                    world.LoseFocus();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    world.GainFocus();
                    break;

                // A touch also arrives as a mouse: that one is left out.
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsLeftMouseButton(happened.button):
                    paths.MouseDown(MousePoint(happened.button.x, happened.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                    paths.MouseMoved(MousePoint(happened.motion.x, happened.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsLeftMouseButton(happened.button):
                    paths.MouseUp(MousePoint(happened.button.x, happened.button.y));
                    break;

                case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                    paths.TouchDown((ulong)happened.tfinger.fingerID, TouchPoint(happened.tfinger));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                    paths.TouchMoved((ulong)happened.tfinger.fingerID, TouchPoint(happened.tfinger));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                    paths.TouchUp((ulong)happened.tfinger.fingerID, TouchPoint(happened.tfinger));
                    break;
            }
        }
    }

    static bool IsLeftMouseButton(SDL_MouseButtonEvent press) =>
        press.Button == SDLButton.SDL_BUTTON_LEFT && press.which != SDL_TOUCH_MOUSEID;

    Vector2 MousePoint(float x, float y) =>
        Frame.Fit(world.Screen, PixelSize).ToPicture(new Vector2(x, y) * SDL_GetWindowPixelDensity(window.Handle));

    /// <summary>SDL gives a touch as fractions of the window's size.</summary>
    Vector2 TouchPoint(SDL_TouchFingerEvent touch) =>
        Frame.Fit(world.Screen, PixelSize).ToPicture(new Vector2(touch.x, touch.y) * PixelSize);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool PaintWhenExposed(nint _, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED) open?.Paint();
        return true;
    }

    /// <summary>
    /// By itself X ends the program at the first request that fails, such as that for OpenGL without a graphics driver. SDL sees
    /// what it doesn't get, and then the game says what is missing.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint _, nint error) => 0;

    /// <summary>
    /// When an X display goes away, its library ends the program in the middle of whatever call has noticed that. This is the
    /// only chance to save. The loop makes all such calls between its ticks, so the world is whole.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int SaveBeforeTheEnd(nint _)
    {
        Log.Info("the display has gone, and the game ends");
        try
        {
            open?.world.Close();
        }
        catch (Exception fault)
        {
            Log.Error($"the world is not saved: {fault}");    // an exception can't pass the library that has called
        }
        return 0;
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    public void Dispose()
    {
        open = null;
        window.Dispose();
    }
}
