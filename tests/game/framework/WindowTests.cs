/*
 * Checks the rules by which the window module stacks its windows. Small window classes report each
 * call they get to a shared list, and Show and Close return what was reported during their own
 * call, so an expected text is the exact order of calls. The windows fall into four kinds: a
 * lowest one, ordinary ones, pop-ups and overlays. Each kind treats what lies below it
 * differently, and the module's current IDs are compared as well.
 */
using QuorrinWorld.Engine;
using static QuorrinWorld.UIPanelID;

namespace QuorrinWorld.Tests;

public class WindowTests : WorldTest
{
    /// <summary>
    /// Static because the nested window classes write to it without knowing the test; it is emptied
    /// before each test and each recorded call.
    /// </summary>
    static readonly List<string> told = [];

    readonly GUIModule windows;

    public WindowTests()
    {
        told.Clear();
        Scenes.LoadMain();
        // Start and TazuInteract act as lowest windows, Map and CreateRole as ordinary ones, Reset
        // and Vote as pop-ups, Loading as an overlay. Thanks has an entry, but its address yields
        // no node.
        windows = new GUIModule(new Dictionary<UIPanelID, UIPanelInfoAttribute>
        {
            [Start] = new(typeof(StartWindow), "start"),
            [TazuInteract] = new(typeof(SceneWindow), "scene"),
            [UIPanelID.Map] = new(typeof(MapWindow), "map"),
            [CreateRole] = new(typeof(MakerWindow), "maker"),
            [Reset] = new(typeof(ResetWindow), "reset"),
            [Vote] = new(typeof(VoteWindow), "vote"),
            [UIPanelID.Loading] = new(typeof(LoadingWindow), "loading"),
            [Thanks] = new(typeof(ResetWindow), "not there"),
        }, address => address == "not there" ? null : new Node(address));
    }

    /// <summary>
    /// Clears the record first, so windows opened by earlier calls don't show up in the result.
    /// </summary>
    string Show(params UIPanelID[] ids)
    {
        told.Clear();
        foreach (var id in ids) windows.ShowPanel(id);
        return string.Join(' ', told);
    }

    string Close(UIPanelID id, EUIpanelCloseType how = EUIpanelCloseType.Dispose)
    {
        told.Clear();
        windows.ClosePanel(id, how);
        return string.Join(' ', told);
    }

    [Fact]
    public void The_lowest_window_gives_way_to_the_next_and_takes_all_above_with_it()
    {
        Assert.Equal("Start:init Start:show", Show(Start));
        Show(UIPanelID.Map, Reset);
        // The new window is initialised before anything closes and shown after everything has. The
        // old ones go from the top down, each closed and then disposed of.
        Assert.Equal("TazuInteract:init Reset:close Reset:dispose Map:close Map:dispose Start:close Start:dispose TazuInteract:show",
            Show(TazuInteract));
        Assert.Equal((TazuInteract, TazuInteract), (windows.CurStackBotID, windows.CurShowPanelID));
        Assert.Null(windows.GetExistedPanel(Start));
    }

    [Fact]
    public void Pop_ups_pile_up_and_an_ordinary_window_sweeps_them_away()
    {
        Show(TazuInteract, UIPanelID.Map);
        Assert.Equal("Reset:init Map:hide Reset:show", Show(Reset));
        Assert.Equal("Vote:init Reset:hide Vote:show", Show(Vote));
        // Pop-ups are closed for good, while the ordinary Map is just hidden and can come back.
        Assert.Equal("CreateRole:init Vote:close Vote:dispose Reset:close Reset:dispose Map:hide CreateRole:show", Show(CreateRole));
        Assert.Equal("Reset:init CreateRole:hide Reset:show", Show(Reset));
        // Map is still there and reappears without init or show. CreateRole says nothing, as Reset
        // had already hidden it; it stays below and is the current one again after Map closes.
        Assert.Equal("Reset:close Reset:dispose Map:reappear", Show(UIPanelID.Map));
        Assert.Equal("Map:close Map:dispose", Close(UIPanelID.Map));
        Assert.Equal(CreateRole, windows.CurShowPanelID);
    }

    [Fact]
    public void Asking_for_the_lowest_window_uncovers_it()
    {
        Show(TazuInteract, UIPanelID.Map, Reset);
        // The lowest window is uncovered without a call of its own, and asking once more does
        // nothing.
        Assert.Equal("Reset:close Reset:dispose Map:close Map:dispose", Show(TazuInteract));
        Assert.Equal("", Show(TazuInteract));
    }

    [Fact]
    public void An_overlay_lies_over_everything_and_changes_nothing_below()
    {
        Show(Start, UIPanelID.Loading);
        Assert.Equal(UIPanelID.Loading, windows.CurShowPanelID);
        // Changing the lowest window closes those above it, but the overlay gets no call at all.
        Assert.DoesNotContain("Loading", Show(TazuInteract, UIPanelID.Map));
        Assert.Equal("Loading:close Loading:dispose", Close(UIPanelID.Loading));
        // The windows opened under the overlay have been stacked as usual and are current as soon
        // as it is gone.
        Assert.Equal((TazuInteract, UIPanelID.Map), (windows.CurStackBotID, windows.CurShowPanelID));
    }

    [Fact]
    public void While_an_overlay_is_up_an_ordinary_window_still_sweeps_pop_ups_away()
    {
        Show(TazuInteract, UIPanelID.Map, Reset, UIPanelID.Loading);
        // The same order as without an overlay: the sweep has to look past it to find the pop-up.
        Assert.Equal("CreateRole:init Reset:close Reset:dispose Map:hide CreateRole:show", Show(CreateRole));
        Assert.NotNull(windows.GetExistedPanel(UIPanelID.Loading));
    }

    [Fact]
    public void A_window_that_is_kept_is_parked_and_shown_again()
    {
        Show(TazuInteract);
        var map = windows.ShowPanel(UIPanelID.Map, "what", 7)!;
        // Default closes without disposing, so the window can be used again.
        Assert.Equal("Map:close", Close(UIPanelID.Map, EUIpanelCloseType.Default));
        // Parked means moved to the hiding place with a scale of 0; the node itself stays active.
        Assert.Equal((GameConfig.HideUIPanelPos, 0f), (map.RTransform.AnchoredPosition, map.Node.LocalScale.X));
        Assert.True(map.Node.Active);
        // No init this time, since the window is the one that was kept.
        Assert.Equal("TazuInteract:hide Map:show", Show(UIPanelID.Map));
        Assert.Equal(1f, map.Node.LocalScale.X);
    }

    [Fact]
    public void Closing_the_lowest_closes_all_and_a_window_that_cannot_be_made_changes_nothing()
    {
        Show(TazuInteract, UIPanelID.Map, Reset);
        // Thanks gets no node and GenPostcard has no entry in the table; both requests leave the
        // stack as it was.
        Assert.Equal("", Show(Thanks, GenPostcard));
        Assert.Equal(Reset, windows.CurShowPanelID);
        // The way of closing applies to the lowest window alone, which is kept; those above it are
        // disposed of.
        Assert.Equal("Reset:close Reset:dispose Map:close Map:dispose TazuInteract:close", Close(TazuInteract, EUIpanelCloseType.Default));
        Assert.Equal((UIPanelID.Invalid, UIPanelID.Invalid), (windows.CurStackBotID, windows.CurShowPanelID));
        Assert.Equal("", Close(Vote));
    }

    /// <summary>
    /// The standard is 1920 by 1080. A wider screen keeps the height of 1080; a narrower one keeps
    /// the width, so 2048 by 1536 becomes 1920 wide and 1536 * 1920 / 2048 = 1440 high.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(2340, 1080, 2340, 1080)]
    [InlineData(2048, 1536, 1920, 1440)]
    public void The_canvas_keeps_one_side_of_the_standard_screen(int width, int height, float wide, float high)
    {
        World.Screen.Settle(width, height);
        Assert.Equal(new System.Numerics.Vector2(wide, high), windows.CurAdaptedScreenSize);
    }

    /// <summary>
    /// Reports each call under the window's ID. Where the base class has work of its own, that runs
    /// before the report.
    /// </summary>
    abstract class Window(UIPanelID id) : UIBase
    {
        public override UIPanelID WindowID => id;
        public override void OnInit() => Tell("init");
        public override void OnShow(object[] args) { base.OnShow(args); Tell("show"); }
        public override void OnHide() => Tell("hide");
        public override void OnReappear() => Tell("reappear");
        public override void OnClose() { base.OnClose(); Tell("close"); }
        public override void OnDispose() => Tell("dispose");
        void Tell(string what) => told.Add($"{id}:{what}");
    }

    /// <summary>
    /// The module's table holds just a type for each window, so each type fixes its own ID.
    /// </summary>
    sealed class StartWindow() : Window(Start);
    sealed class SceneWindow() : Window(TazuInteract);
    sealed class MapWindow() : Window(UIPanelID.Map);
    sealed class MakerWindow() : Window(CreateRole);
    sealed class ResetWindow() : Window(Reset);
    sealed class VoteWindow() : Window(Vote);
    sealed class LoadingWindow() : Window(UIPanelID.Loading);
}
