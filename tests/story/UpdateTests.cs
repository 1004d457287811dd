using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The first start after an update that brings new friends.</summary>
[Trait("Category", "Stories")]
public class UpdateTests : WholeGameTest
{
    static int Friends => TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.SCENE_AVALIABLE_ROLE].TotalRoles.Count();

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(10)]
    public void The_friends_come_however_soon_the_window_is_closed(int seconds)
    {
        Do("scene 40");
        var all = Friends;
        Assert.NotEqual(0, all);
        World.Close();
        SaveAsOlderVersion();

        ReopenAfterPowerCut();
        while (GameCore.Instance?.MonoHandle == null) World.Tick();
        for (var tick = 0; tick < seconds * 60; tick++) World.Tick();
        Reopen();
        Do("scene 40");
        Assert.Equal(all, Friends);
    }

    /// <summary>An older version knew none of the friends who belong to a scene.</summary>
    void SaveAsOlderVersion()
    {
        var roles = new KeyValueFile(World.Saves.Files[SaveFiles.RoleSavePath]);
        roles.Set(nameof(ERoleType.SCENE_AVALIABLE_ROLE), SaveJson.Write(new UnlockedRoleData.SceneAvailableData()));
        const string Profile = PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH;
        var profile = Encoding.UTF8.GetString(World.Saves.Files[Profile]).Replace(CurVersionDefine.GameVersion, "0.9.0");
        World.Saves.Save([new(SaveFiles.RoleSavePath, roles.ToBytes()), new(Profile, Encoding.UTF8.GetBytes(profile))]);
    }
}
