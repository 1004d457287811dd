using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The player's profile as one record of its file.</summary>
public readonly record struct PlayerSaveData
{
    public string? SaveTime { get; init; }
    public int dayTime { get; init; }
    public int FileVersion { get; init; }
    public int enterGameTimes { get; init; }
    public int ifFirstEnterScene { get; init; }
    public List<int>? ArchaeologyItems { get; init; }
    public List<int>? UnshownItems { get; init; }
    public int TazuRoleInitCount { get; init; }
    public int newroleGenNumber { get; init; }
    public string? gameVersion { get; init; }
    public int CurUpdateId { get; init; }
    public bool IfEditSceneGuide { get; init; }
    public int showHighPraise { get; init; }
    public int giftversion { get; init; }
    public bool shownews { get; init; }
}

/// <summary>The content of the profile's file. The game writes one record and reads the first.</summary>
public sealed class PlayerLocalData(PlayerSaveData[] Datas) : SaveDataBase<PlayerSaveData>(Datas)
{
    /// <summary>A file without a record.</summary>
    public static PlayerLocalData Default { get; } = new([]);

    /// <summary>The profile of the first record. Null when there is no record, or nothing is set in it.</summary>
    public PlayerData? LoadData()
    {
        if (Datas is not [var saved, ..] || saved == default) return null;
        return new PlayerData
        {
            dayTime = saved.dayTime,
            enterGameTimes = saved.enterGameTimes,
            ifFirstEnterScene = saved.ifFirstEnterScene,
            ArchaeologyItems = saved.ArchaeologyItems ?? [],
            UnshownItems = saved.UnshownItems ?? [],
            newroleGenNumber = saved.newroleGenNumber,
            gameVersion = saved.gameVersion ?? "",
            CurUpdateId = saved.CurUpdateId,
            IfEditSceneGuide = saved.IfEditSceneGuide,
            showHighPraise = saved.showHighPraise,
            giftversion = saved.giftversion,
            shownews = saved.shownews,
        };
    }

    /// <summary>A file with one record, stamped with the present time; null for no profile.</summary>
    public static PlayerLocalData? CreateLocalInfo(PlayerData? player)
    {
        if (player == null) return null;
        var saved = new PlayerSaveData
        {
            SaveTime = World.Current.Clock.Calendar().ToString(GameConfig.DATETIME_FORMAT, CultureInfo.InvariantCulture),
            dayTime = player.dayTime,
            FileVersion = PlayerData.SAVE_PROFILE_VERSION,
            enterGameTimes = player.enterGameTimes,
            ifFirstEnterScene = player.ifFirstEnterScene,
            ArchaeologyItems = player.ArchaeologyItems,
            UnshownItems = player.UnshownItems,
            newroleGenNumber = player.newroleGenNumber,
            gameVersion = player.gameVersion,
            CurUpdateId = player.CurUpdateId,
            IfEditSceneGuide = player.IfEditSceneGuide,
            showHighPraise = player.showHighPraise,
            giftversion = player.giftversion,
            shownews = player.shownews,
        };
        return new PlayerLocalData([saved]);
    }
}
