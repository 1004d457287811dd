using System.ComponentModel;
using System.Diagnostics;
using System.Text.RegularExpressions;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The only way out of the game and into the web browser. Links may come from a server, so each is checked, and a
/// grown-up has to pass the parental gate first.
/// </summary>
public static partial class Links
{
    const string PackagePattern = @"[A-Za-z][A-Za-z0-9_]*(\.[A-Za-z0-9_]+)*";

    internal static Action<Uri> Browser { get; set; } =
        page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>Whether <see cref="Open"/> would accept a link.</summary>
    public static bool CanOpen(string? link) => PageOf(link) != null;

    /// <summary>
    /// Shows the parental gate and, when it is passed, opens the link in the browser. A link is an https address or
    /// "market://details?id=" with a package name; for any other the answer is false, and no gate is shown.
    /// </summary>
    public static bool Open(string? link)
    {
        if (PageOf(link) is not { } page)
        {
            if (!string.IsNullOrEmpty(link)) Log.Error($"not a page to open: {link}");    // the publisher may leave any address empty
            return false;
        }
        ParentVerify.Ask(isPassed =>
        {
            if (isPassed) Browse(page);
        });
        return true;
    }

    /// <summary>Opens a page that the publisher may have left empty. The parents' corner stands in for a missing one.</summary>
    public static void OpenOrShowCorner(string page)
    {
        if (CanOpen(page)) Open(page);
        else CPManager.Instance.ShowParent();
    }

    /// <summary>Null unless the address is https and has no user name, which could pass itself off as the host.</summary>
    internal static Uri? SecurePage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps && page.UserInfo.Length == 0
            ? page
            : null;

    internal static bool IsPackageName(string name) => PackageName().IsMatch(name);

    static Uri? PageOf(string? link)
    {
        if (link == null) return null;
        var inStore = StoreLink().Match(link);
        return SecurePage(inStore.Success ? WebAddresses.StorePage.Replace("{0}", inStore.Groups["package"].Value) : link);
    }

    static void Browse(Uri page)
    {
        try
        {
            Browser(page);
        }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Error($"no browser opens {page}: {fault.Message}");
            TazuUtils.ShowToast((CPNSData.IsZh ? "无法打开浏览器：" : "No browser could open ") + page.AbsoluteUri, isLong: true);
        }
    }

    [GeneratedRegex($@"\A{PackagePattern}\z")]
    private static partial Regex PackageName();

    [GeneratedRegex($@"\Amarket://details\?id=(?<package>{PackagePattern})(&showAllReviews=true)?\z")]
    private static partial Regex StoreLink();
}
