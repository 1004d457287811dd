using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The servers and pages that the publisher has written into <see cref="FileName"/>, which also explains each of them.
/// An entry that is missing or wrong is empty here, and nobody may ask a server whose address is empty.
/// </summary>
public static class WebAddresses
{
    public const string FileName = "addresses.txt";

    /// <summary>Names another file than the one beside the program.</summary>
    public const string FileVariable = "QUORRIN_WORLD_ADDRESSES";

    const string OwnAppId = "quorrinworld";

    static readonly string[] Pages =
    [
        "privacy-page", "privacy-page-chinese", "privacy-site", "children-privacy-site", "terms-page", "store-page",
        "share-fb", "share-instagram", "share-snapchat", "share-tiktok", "share-twitter",
    ];

    static readonly string[] Servers =
        ["version-lookup", "activities", "votes", "promotion-server", "loading-promotion-server", "promotion-info"];

    public static string AppId => Entry("app-id") is { Length: > 0 } id ? id : OwnAppId;

    public static string PrivacyPage => Entry("privacy-page");

    public static string ChinesePrivacyPage => Entry("privacy-page-chinese");

    /// <summary>The privacy page in the language of the player's system.</summary>
    public static string LocalPrivacyPage => CPNSData.IsZh ? ChinesePrivacyPage : PrivacyPage;

    public static string PrivacySite => Entry("privacy-site");

    public static string ChildrenPrivacySite => Entry("children-privacy-site");

    public static string TermsPage => Entry("terms-page");

    /// <summary>Has "{0}" where a package name goes.</summary>
    public static string StorePage => Entry("store-page");

    /// <summary>The home page of a social service, by its entry: "share-fb".</summary>
    public static string SharePage(string entry) => Entry(entry);

    public static string VersionLookup => Entry("version-lookup");

    public static string Activities => Entry("activities");

    public static string Votes => Entry("votes");

    public static string PromotionServer => Entry("promotion-server");

    public static string LoadingPromotionServer => Entry("loading-promotion-server");

    public static string PromotionInfo => Entry("promotion-info");

    /// <summary>False when this copy of the game never makes a connection.</summary>
    public static bool HasServer => Servers.Any(Entries.Instance.Values.ContainsKey);

    /// <summary>Reads the publisher's file for the present world. Without a file every address is empty.</summary>
    public static void Load()
    {
        var path = Environment.GetEnvironmentVariable(FileVariable) is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(AppContext.BaseDirectory, FileName);
        try
        {
            Read(File.Exists(path) ? File.ReadAllText(path) : "");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} can't be read: {fault.Message}");
        }
    }

    /// <summary>Replaces all entries by those of a text with lines of "name = value".</summary>
    public static void Read(string text)
    {
        World.Current.Web.MayBeLocal = address => address.IsLoopback || IsOwnServer(address);
        var entries = Entries.Instance.Values;
        entries.Clear();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            if (line is "" or ['#', ..]) continue;
            var parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
            if (parts is [_, ""]) continue;
            if (parts is [var name, var value] && IsValid(name, value)) entries[name] = value;
            else Log.Error($"{FileName}: this line is ignored: {line}");
        }
    }

    /// <summary>A path on a site; empty when the site is.</summary>
    public static string On(string site, string path) => site.Length == 0 ? "" : site.TrimEnd('/') + path;

    /// <summary>
    /// Whether to ask an address that a server has sent. On this machine only the servers from the publisher's file are asked, or
    /// an answer could make the game call any service of the player's.
    /// </summary>
    public static bool MayAsk(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && Web.IsSafe(uri) && (!uri.IsLoopback || IsOwnServer(uri));

    static bool IsOwnServer(Uri uri) =>
        Servers.Any(name => Uri.TryCreate(Entry(name), UriKind.Absolute, out var own) && Web.IsSameServer(own, uri));

    static bool IsValid(string name, string value) => name switch
    {
        "app-id" => Links.IsPackageName(value),
        "store-page" => value.Contains("{0}") && Links.SecurePage(value.Replace("{0}", OwnAppId)) != null,
        _ when Pages.Contains(name) => Links.SecurePage(value) != null,
        _ => Servers.Contains(name) && Uri.TryCreate(value, UriKind.Absolute, out var server) && Web.IsSafe(server),
    };

    static string Entry(string name) => Entries.Instance.Values.GetValueOrDefault(name, "");

    sealed class Entries : Singleton<Entries>
    {
        public Dictionary<string, string> Values { get; } = [];
    }
}
