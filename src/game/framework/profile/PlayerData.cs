namespace QuorrinWorld;

/// <summary>The player's profile: the counters and flags that belong to no scene.</summary>
public sealed class PlayerData
{
    public const int SAVE_PROFILE_VERSION = 1;

    /// <summary>1 by day, 0 by night.</summary>
    public int dayTime = 1;

    /// <summary>How often the title has been reached.</summary>
    public int enterGameTimes;
    public int ifFirstEnterScene = 1;
    public List<int> ArchaeologyItems = [];
    public List<int> UnshownItems = [];

    /// <summary>How often the creator's add button was used.</summary>
    public int newroleGenNumber;

    /// <summary>The game's version in the last run.</summary>
    public string gameVersion = CurVersionDefine.GameVersion;

    /// <summary>The update whose gift was received.</summary>
    public int CurUpdateId;
    public bool IfEditSceneGuide;

    /// <summary>How often the game has asked for a review: 0 to 2.</summary>
    public int showHighPraise;

    /// <summary>The update whose new gift the title has announced.</summary>
    public int giftversion;
    public bool shownews;
}
