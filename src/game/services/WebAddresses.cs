namespace QuorrinWorld.Services;

/// <summary>
/// Where the game finds its servers and pages: for whoever publishes it to fill in. An empty one is a server that
/// can't be reached, and the game goes on without it.
/// </summary>
public static class WebAddresses
{
    public static string PrivacyPage { get; set; } = "";

    public static string ChinesePrivacyPage { get; set; } = "";
}
