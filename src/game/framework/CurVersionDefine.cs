namespace QuorrinWorld;

/// <summary>What differs from release to release.</summary>
public static class CurVersionDefine
{
    /// <summary>The version that people see.</summary>
    public const string GameVersion = "1.0.0";

    /// <summary>Profiles remember which update's gift they have had, by this number.</summary>
    public const int CUR_GAME_VER_TARGET_UPDATEID = 114;

    /// <summary>Details that the character maker doesn't offer.</summary>
    public static readonly int[] InvisibleBannerDetailIds = [18038, 18039, 17991];

    /// <summary>Activities that the map offers.</summary>
    public static readonly int[] UIAvaliableTazuActivities = [1, 2];
}
