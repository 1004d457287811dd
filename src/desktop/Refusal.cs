using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace QuorrinWorld.Desktop;

/// <summary>Tells a family in one sentence why the game can't start. Works without the game's other program files.</summary>
static unsafe class Refusal
{
    public const string DamagedFiles =
        "Quorrin World's files are damaged or of two versions: copy the whole game again, into an empty folder.";

    /// <summary>Whether a fault says that a file of the program is missing, damaged or of another version.</summary>
    public static bool IsOfProgramFiles(Exception? fault) => fault switch
    {
        FileNotFoundException or FileLoadException or BadImageFormatException or InvalidProgramException => true,
        TypeLoadException or ReflectionTypeLoadException or MissingMemberException => true,
        TypeInitializationException or TargetInvocationException or AggregateException => IsOfProgramFiles(fault.InnerException),
        _ => false,
    };

    /// <returns>The exit code.</returns>
    public static int Tell(string sentence, bool isPlaying)
    {
        Console.Error.WriteLine(sentence);

        // Started by a double click, the game has no terminal
        if (isPlaying && Console.IsErrorRedirected)
        {
            try
            {
                ShowBox(sentence);
            }
            catch (Exception fault) when (IsOfProgramFiles(fault))
            {
                // SDL is damaged too
            }
        }
        return 1;
    }

    /// <summary>Waits until the box is closed. Where there is no display, nothing is shown.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void ShowBox(string sentence)
    {
        // Without this library SDL's own box for X11 crashes
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libXrandr.so.2", out _)) return;
        var lines = Regex.Replace(sentence, "(.{60}[^ ]*) ", "$1\n");    // that box is as wide as its longest line
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Quorrin World", lines, null);
    }
}
