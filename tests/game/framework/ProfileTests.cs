/*
 * Checks the player's profile: how versions are compared, that changes made by events are still
 * there after a restart, and that an unusable save is passed over for the one before it. After
 * each restart the launch scene has to be loaded again before the profile is.
 */
using System.Text;

namespace QuorrinWorld.Tests;

public class ProfileTests : WorldTest
{
    public ProfileTests() => Scenes.LoadLaunch();

    /// <summary>
    /// Parts count as numbers: 1.9.9 is older than 1.10.0, since 9 is less than 10. An empty
    /// version is older than 1.0.0, and equal ones are not older.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.3.0", true)]
    [InlineData("1.9.9", "1.10.0", true)]
    [InlineData("1.3.0", "1.3.0", false)]
    [InlineData("2.0.0", "1.9.9", false)]
    [InlineData("", "1.0.0", true)]
    public void Versions_are_compared_part_by_part(string stored, string current, bool isOlder) =>
        Assert.Equal(isOlder, PlayerManager.IsOlder(stored, current));

    [Fact]
    public void A_profile_is_as_it_was_left()
    {
        var player = PlayerManager.Instance;
        player.LoadPlayerData();
        Events.UPDATE_DAYTIME_STATE.Send(0);
        Events.RECEIVE_GAME_UPDATE_GIFT.Send();
        Restart();
        Scenes.LoadLaunch();
        PlayerManager.Instance.LoadPlayerData();

        var again = PlayerManager.Instance.playerData;
        Assert.Equal((0, 114, 1), (again.dayTime, again.CurUpdateId, again.ifFirstEnterScene));
        Assert.False(PlayerManager.Instance.IfGameUpdated);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"Datas\":[{\"dayTi")]
    [InlineData("{\"Datas\":[]}")]
    [InlineData("{\"Datas\":null}")]
    [InlineData("{}")]
    [InlineData("{\"Datas\":[{\"dayTime\":0,\"gameVersion\":null}]}")]
    public void A_profile_that_makes_no_sense_gives_way_to_the_one_before(string text)
    {
        PlayerManager.Instance.LoadPlayerData();
        Events.UPDATE_DAYTIME_STATE.Send(0);
        // Written after the good profile, so the unusable text is the latest save and the good one
        // lies behind it.
        World.Saves.Save([new(PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH, Encoding.UTF8.GetBytes(text))]);
        Restart();
        Scenes.LoadLaunch();
        PlayerManager.Instance.LoadPlayerData();

        Assert.Equal(0, PlayerManager.Instance.playerData.dayTime);
        // The last case has a daytime of 0 itself, so there this line is what tells the good
        // profile from the bad one.
        Assert.Equal(CurVersionDefine.GameVersion, PlayerManager.Instance.playerData.gameVersion);
    }
}
