using System.Text.Json;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Keeps the player's profile, and writes it whenever something in it changes.</summary>
public sealed class PlayerManager : Singleton<PlayerManager>
{
    public const string PLAYER_DATA_SAVPATH = "Player.dat";

    readonly Listeners listeners;

    public PlayerManager()
    {
        listeners = new Listeners(this);
        listeners.On(Events.SHOWN_GUIDE_TIP, RememberEditSceneGuide);
        listeners.On(Events.UPDATE_DAYTIME_STATE, UpdateDaytimeState);
        listeners.On(Events.RECEIVE_GAME_UPDATE_GIFT, RememberUpdateGift);
        listeners.On(Events.GEN_ROLE_NUMBER_PLUS, CountNewRole);
    }

    public PlayerData playerData { get; private set; } = new();

    /// <summary>This is the first start of a newer version.</summary>
    public bool IfGameUpdated { get; private set; }

    static UserFiles Files => World.Current.Files;

    /// <summary>Reads the profile. Without one, and with one that can't be read, the child begins anew.</summary>
    public void LoadPlayerData()
    {
        playerData = ReadFile() ?? new PlayerData();
        if (!IsOlder(playerData.gameVersion, CurVersionDefine.GameVersion)) return;
        IfGameUpdated = true;
        playerData.gameVersion = CurVersionDefine.GameVersion;
        Save2Local();
    }

    public void Save2Local() =>
        Files.Save(new Dictionary<string, byte[]?> { [PLAYER_DATA_SAVPATH] = PlayerSaveData.Write(playerData) });

    public override void Dispose() => listeners.End();

    static PlayerData? ReadFile()
    {
        if (Files.Read(PLAYER_DATA_SAVPATH) is not { } file) return null;
        try
        {
            if (PlayerSaveData.Read(file) is { } player) return player;
        }
        catch (JsonException) { }
        Files.SetAside(PLAYER_DATA_SAVPATH);
        return null;
    }

    /// <summary>Versions are compared part by part: 1.2.10 comes before 1.3.0.</summary>
    internal static bool IsOlder(string stored, string current) =>
        !Version.TryParse(stored, out var before) || before < Version.Parse(current);

    void RememberEditSceneGuide()
    {
        if (playerData.IfEditSceneGuide) return;
        playerData.IfEditSceneGuide = true;
        Save2Local();
    }

    void UpdateDaytimeState(int dayTime)
    {
        playerData.dayTime = dayTime;
        Save2Local();
    }

    void RememberUpdateGift()
    {
        playerData.CurUpdateId = CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID;
        Save2Local();
    }

    void CountNewRole()
    {
        playerData.newroleGenNumber++;
        Save2Local();
        GameCore.Modules.AnalyticsModule.LogGenRoleNumber(playerData.newroleGenNumber);
    }
}
