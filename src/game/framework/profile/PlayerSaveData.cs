using System.Globalization;
using System.Text.Json;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The player's profile as it stands in its file.</summary>
public sealed record PlayerSaveData
{
    const int SAVE_PROFILE_VERSION = 1;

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

    /// <summary>The first profile of a file. Null when there is none, or one in which nothing is set.</summary>
    public static PlayerData? Read(byte[] file)
    {
        var saved = JsonSerializer.Deserialize<PlayerLocalData>(file)?.Datas?.FirstOrDefault();
        if (saved == null || saved == new PlayerSaveData()) return null;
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

    public static byte[] Write(PlayerData player)
    {
        var saved = new PlayerSaveData
        {
            SaveTime = World.Current.Clock.Calendar().ToString(GameConfig.DATETIME_FORMAT, CultureInfo.InvariantCulture),
            dayTime = player.dayTime,
            FileVersion = SAVE_PROFILE_VERSION,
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
        return JsonSerializer.SerializeToUtf8Bytes(new PlayerLocalData([saved]));
    }

    sealed record PlayerLocalData(PlayerSaveData?[]? Datas);
}
