namespace QuorrinWorld;

/// <summary>The few things that the game remembers about a child beside the worlds it has played in.</summary>
public sealed class PlayerData
{
    /// <summary>1 by day, 0 by night.</summary>
    public int dayTime = 1;

    /// <summary>How often the title has been reached.</summary>
    public int enterGameTimes;
    public int ifFirstEnterScene = 1;
    public List<int> ArchaeologyItems = [];
    public List<int> UnshownItems = [];

    /// <summary>How often a new character was begun.</summary>
    public int newroleGenNumber;

    /// <summary>The version that played last.</summary>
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
