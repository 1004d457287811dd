using System.ComponentModel;
using System.Diagnostics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The only way out of the game and into the web browser.</summary>
public static class Links
{
    internal static Action<Uri> Browser { get; set; } =
        page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>Opens a page in the browser. False when it is no https address, or when there is no browser.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttps)
        {
            Log.Error($"not a page to open: {address}");
            return false;
        }
        try
        {
            Browser(page);
            return true;
        }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Error($"no browser opens {page}: {fault.Message}");
            return false;
        }
    }
}
