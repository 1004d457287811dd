using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>Constants that differ from release to release.</summary>
public static class CurVersionDefine
{
    /// <summary>The version that people see. Raise it with every release: an older game must know a newer one's world.</summary>
    public const string GameVersion = "1.0.0";

    /// <summary>The number of this update. A profile stores the number of the last update whose gift it has received.</summary>
    public const int CUR_GAME_VER_TARGET_UPDATEID = 114;

    /// <summary>Details that the character maker doesn't offer.</summary>
    public static readonly int[] InvisibleBannerDetailIds = [18038, 18039, 17991];

    /// <summary>Activities that have a button on the map.</summary>
    public static readonly EMapAcitivityType[] UIAvaliableTazuActivities =
        [EMapAcitivityType.SpringPass2023, EMapAcitivityType.Christmas2023];
}
