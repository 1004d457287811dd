/*
 * Plays the real game through typed commands and checks its system windows: the title shown over
 * the map, the reset notice and the list of scenes. The tests go to the map first, open a window
 * through the window module and then compare what is heard, shown or entered.
 */
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The system windows of the real game.</summary>
public class TitleTests : WholeGameTest
{
    static GUIModule Windows => GameCore.Modules.GuiModule;

    /// <summary>
    /// Narrowed down to the two tunes, so other sounds don't disturb the comparison; evaluated anew
    /// at each use.
    /// </summary>
    static IEnumerable<int> Tunes =>
        GameCore.Modules.AudioModule.Sounding.Where(id => id is GameConfig.GAME_START_BGM_ID or GameConfig.MAP_BGM_ID);

    /// <summary>
    /// Reaches the map by entering a scene and leaving it again, then waits for the change to be
    /// over.
    /// </summary>
    void GoToMap()
    {
        Do("scene 40");
        Do("tap btn_back");
        Do("wait 8");
    }

    [Fact]
    public void The_map_has_its_own_tune_again_after_the_title_was_shown_over_it()
    {
        GoToMap();
        Assert.Equal([GameConfig.MAP_BGM_ID], Tunes);
        Windows.ShowPanel(UIPanelID.FakeStart);
        Do("wait 5");
        // Exactly one tune: that of the title has to replace the map's, not join it.
        Assert.Equal([GameConfig.GAME_START_BGM_ID], Tunes);

        Do("tap btn_start/start");
        Do("wait 1");
        Assert.Null(Windows.GetExistedPanel(UIPanelID.FakeStart));
        Assert.Equal([GameConfig.MAP_BGM_ID], Tunes);
    }

    [Theory]
    [InlineData("en", "10_5")]
    [InlineData("cn", "10_3")]
    public void The_reset_notice_shows_the_picture_of_the_language(string language, string picture)
    {
        GoToMap();
        // Set before the notice is opened, since the picture is expected to fit the language of
        // that moment.
        var row = GameCore.Instance!.LanguageInfoCfg!;
        row.GetType().GetProperty(nameof(row.languageKey))!.SetValue(row, language);    // the game has no way to choose one
        var tip = Windows.ShowPanel(UIPanelID.SaveReset)!.Node.Find("main/tip")!;

        var shown = tip.Get<Image>()!.Picture!;
        Assert.Contains(picture, shown.Address);
        // The pictures may differ in size, so the element has to take on that of the one shown.
        Assert.Equal(shown.Size, tip.Get<RectTransform>()!.Size);
    }

    [Fact]
    public void An_entry_of_the_scene_list_enters_its_scene()
    {
        GoToMap();
        var list = Windows.ShowPanel(UIPanelID.SelectScene)!.Node.GetBelow<BaseAdapter>()!;
        // Read before the tap, because entering the scene closes the list.
        var name = list.viewList[0].GetBelow<Label>()!.Text;
        Do("wait 1");
        Do($"tap {list.Node.Name}/item_0");
        Do("wait 8");
        Assert.Equal(name, TazuInteractManager.Instance.CurScene?.TazuSceneCfg.sceneName);
        Assert.Null(Windows.GetExistedPanel(UIPanelID.SelectScene));
    }
}
