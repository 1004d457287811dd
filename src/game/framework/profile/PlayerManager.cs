namespace QuorrinWorld;

/// <summary>Owns the player's profile, and saves the profile after every change.</summary>
public sealed class PlayerManager : Singleton<PlayerManager>
{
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

    /// <summary>Whether this run is the first of a newer version.</summary>
    public bool IfGameUpdated { get; private set; }

    /// <summary>Reads the profile from the save, or starts a fresh one, and notices an update of the game.</summary>
    public void LoadPlayerData()
    {
        playerData = PlayerSaveDataHandlerImpl.Instance.LoadDataFromFile()?.LoadData() ?? new PlayerData();
        IfGameUpdated |= IsOlder(playerData.gameVersion, CurVersionDefine.GameVersion);
    }

    /// <summary>
    /// Notes that the world has all that this version brings. That goes into the same save: a game that is closed before it would
    /// find the number and bring nothing any more.
    /// </summary>
    public void RememberVersion()
    {
        playerData.gameVersion = CurVersionDefine.GameVersion;
        Save2Local();
    }

    /// <summary>False when the disk refuses; the profile then goes into the next save.</summary>
    public bool Save2Local() => PlayerSaveDataHandlerImpl.Instance.SaveToFile(PlayerLocalData.CreateLocalInfo(playerData));

    public override void Dispose() => listeners.End();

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
