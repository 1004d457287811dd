using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>The real game with its real content, as a child meets it when the window opens.</summary>
[Trait("Category", "Stories")]
public class FirstMinutesTests : WorldTest
{
    const int Patience = 60 * 60;    // ticks

    static GUIModule Windows => GameCore.Modules.GuiModule;

    [Fact]
    public void From_the_logo_to_the_town_into_the_house_and_back()
    {
        Start();
        Until(() => World.Find<OrbelinAnim>() != null);
        Ticks(20);
        Tap("logo", "bg");                                  // enough seen of it
        Until(() => GameCore.Instance?.MonoHandle != null);

        var start = Windows.GetExistedPanel(UIPanelID.Start)!.Node.Find("c/btn_start/start")!;
        TapOn(start);                                       // too early: nothing comes of it
        Ticks(30);
        Assert.Null(Windows.GetExistedPanel(UIPanelID.Loading));

        Until(() => start.Get<CanvasGroup>()!.TakesTouches);
        TapOn(start);
        Until(() => IsAlone(UIPanelID.Map));

        TapOn(Windows.GetExistedPanel(UIPanelID.Map)!.Node.Find("map/dynamic/building/40_apartment/building/1")!);
        Until(() => IsAlone(UIPanelID.TazuInteract));
        Assert.Equal(40, TazuInteractManager.Instance.CurScene!.TazuSceneCfg.id);

        TapOn(Windows.GetExistedPanel(UIPanelID.TazuInteract)!.Node.Find("tl/btn_back")!);
        Until(() => IsAlone(UIPanelID.Map));
        Assert.Null(TazuInteractManager.Instance.CurScene);
    }

    [Fact]
    public void The_grown_up_is_told_after_each_visit_that_the_disk_or_the_game_refuses()
    {
        Start();
        Until(() => GameCore.Instance?.MonoHandle != null);
        var start = Windows.GetExistedPanel(UIPanelID.Start)!.Node.Find("c/btn_start/start")!;
        Until(() => start.Get<CanvasGroup>()!.TakesTouches);
        TapOn(start);
        Until(() => IsAlone(UIPanelID.Map));

        foreach (var (isFull, hasFault) in new[] { (false, true), (true, false), (true, false), (false, false) })
        {
            TapOn(Windows.GetExistedPanel(UIPanelID.Map)!.Node.Find("map/dynamic/building/40_apartment/building/1")!);
            Until(() => IsAlone(UIPanelID.TazuInteract));
            World.Files.Disk = isFull ? FailingDisk.Full : new Disk();
            TazuInteractUtils.Instance.IsHalfLoaded = hasFault;
            TapOn(Windows.GetExistedPanel(UIPanelID.TazuInteract)!.Node.Find("tl/btn_back")!);
            Until(() => IsAlone(UIPanelID.Map));
            Ticks(2);
            var told = World.Find<Toast>()?.Node.GetBelow<Label>()!.Text;
            Assert.Equal(isFull, told?.StartsWith("The world can't be saved") ?? false);
            Assert.Equal(hasFault, told?.Contains("a fault in the game") ?? false);
        }
    }

    [Fact]
    public void The_title_comes_again_over_the_town_and_goes()
    {
        Start();
        Until(() => GameCore.Instance?.MonoHandle != null);
        Windows.ShowPanel(UIPanelID.Map);
        var title = Windows.ShowPanel(UIPanelID.FakeStart)!.Node;
        Ticks(300);
        Assert.False(title.Find("tl")!.Active);

        TapOn(title.Find("c/btn_start/start")!);
        Assert.Equal((UIPanelID.Map, null), (Windows.CurShowPanelID, Windows.GetExistedPanel(UIPanelID.FakeStart)));
    }

    void Start()
    {
        World.Assets.Open(BuiltContent.Folder);
        GameStart.Begin(World);
    }

    void Until(Func<bool> isSo)
    {
        for (var tick = 0; !isSo(); tick++)
        {
            Assert.True(tick < Patience, "a child would have left by now");
            World.Tick();
        }
    }

    /// <summary>It is on top, and nothing is on its way any more.</summary>
    static bool IsAlone(UIPanelID id) => Windows.CurShowPanelID == id && Windows.GetExistedPanel(UIPanelID.Loading) == null;

    void Tap(string root, string path) =>
        TapOn(World.AllNodes.First(node => node.Name.Equals(root, StringComparison.OrdinalIgnoreCase)).Find(path)!);

    void TapOn(Node node)
    {
        var place = node.GetBelow<Renderer>() is { } drawn ? drawn.Bounds.Center : node.ToWorld.Translation;
        var eye = World.Drawing.Cameras.Last(camera => camera.Sees.Contains(Layer.UI));
        new Finger(World).Press(eye.WorldToScreen(new Vector3(place, 0))).LetGo();
    }
}
