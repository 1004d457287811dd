using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Tiny places are added to a copy of the real town, each as one folder and without a change to any other file.</summary>
public class PlotTests : PlayTest
{
    const string Door = """<g inkscape:label="c2d"><polygon class="collider" points="-220,0 -220,-400 220,-400 220,0"/></g>""";
    const string Layer = """<g inkscape:label="layer" transform="translate(0 -250)"/>""";
    const int SugarHouse = 39, SugarGift = 10014;

    /// <summary>The scenes of each place that has a house, and the middle of its plot.</summary>
    static readonly (int[] Scenes, float X)[] street =
    [
        ([18], -11.4f), ([40, 41], -5.1f), ([12], 1.3f), ([39], 9.5f), ([11], 14.4f), ([36], 19.6f), ([37], 28.4f),
        ([32], 33.7f), ([17], 38.9f), ([35], 47.2f), ([13], 53.2f), ([30], 59.1f), ([22], 66.9f), ([14], -64f),
        ([26], -59f), ([20], -49.6f), ([28], -44.6f), ([33, 34], -39.5f), ([15], -30f), ([21], -24.8f), ([38], -19.6f),
    ];

    static GUIModule Windows => GameCore.Modules.GuiModule;

    static Node? Map => Windows.GetExistedPanel(UIPanelID.Map)?.Node.Find("map");

    void CopyTown()
    {
        var content = Path.Combine(Path.GetDirectoryName(BuiltContent.Folder)!, "content");
        foreach (var file in Directory.GetFiles(Path.Combine(content, "ui/uimap"), "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(content, file);
            if (Path.GetFileName(Path.GetDirectoryName(path)) == "role") Draw(Path.ChangeExtension(path, null));
            else Write(path, File.ReadAllBytes(file));
        }
        Write("ui/buttons.svg", File.ReadAllBytes(Path.Combine(content, "ui/buttons.svg")));
        Write("ui/uiloading/UILoading.tree", "UILoading rect fill touch\n  recommend\n  c\n    mask\n      process rect image");
    }

    void AddPlace(int[] scenes, string? house = Door + Layer)
    {
        var folder = $"tazuscenedata/place{scenes[0]}/";
        Draw(folder + "room");
        Write(folder + "scenes.rows", string.Concat(scenes.Select(scene => $"scene {scene} Scene{scene} drawing=room\n")));
        if (house != null) Draw(folder + "house", house);
    }

    /// <summary>Opens the town with a plot in the middle of the screen, and taps it at a height in units above the pavement.</summary>
    void TapPlot(float x, float height, bool hasSugarGift = false)
    {
        UIMap.tarX = -x;
        if (Map == null) Windows.ShowPanel(UIPanelID.Map);
        if (hasSugarGift) Send(Events.PASS_UNLOCK_BUILD, SugarGift);
        Ticks(120);
        Finger().Press(Windows.UICamera.WorldToScreen(new Vector3(0, height - 2.52f, 0))).LetGo();
        Ticks(400);
    }

    [Fact]
    public void The_house_of_each_place_stands_on_its_plot_instead_of_the_grove_and_leads_in()
    {
        CopyTown();
        foreach (var (scenes, _) in street) AddPlace(scenes);
        Build();
        Open();

        foreach (var (scenes, x) in street)
        {
            foreach (var (floor, scene) in scenes.Index())
            {
                TapPlot(x, height: 1 + 2 * floor, hasSugarGift: scene == SugarHouse);
                Assert.Equal(scene, Game.CurScene?.TazuSceneCfg.id);
                Leave();
            }
        }
        var town = World.Assets.Instantiate("ui/uimap/UIMap")!;
        Assert.DoesNotContain(town.Find("map/dynamic/custom")!.Children, piece => piece.Find("lawn") != null);
    }

    [Fact]
    public void A_place_without_a_house_and_a_house_without_a_scene_leave_their_groves_standing()
    {
        CopyTown();
        AddPlace([32], house: null);
        Draw("tazuscenedata/cinema/house", Door);
        Build();
        Open();

        TapPlot(33.7f, height: 1);
        TapPlot(53.2f, height: 1);

        Assert.Null(Game.CurScene);
        Assert.Empty(Map!.Find("dynamic/building")!.Children);
        Assert.NotNull(Map.Find("dynamic/custom/32_farm/oak"));
        Assert.NotNull(Map.Find("dynamic/custom/13_cinema/lilac"));
    }

    [Theory]
    [InlineData(new[] { 32 }, Layer, "a house needs a node c2d with a touch shape")]
    [InlineData(new[] { 33, 34 }, Door, "a house with two scenes needs a node layer")]
    [InlineData(new[] { 23 }, Door, "ui/uimap/UIMap.tree has no plot for scene 23")]
    public void A_house_that_could_not_lead_in_is_refused(int[] scenes, string house, string fault)
    {
        Write("ui/uimap/UIMap.tree", "UIMap\n map\n  dynamic\n   building\n   custom\n   plots\n    32_farm\n    33_halloween");
        AddPlace(scenes, house);
        Assert.StartsWith($"tazuscenedata/place{scenes[0]}/house.svg: {fault}", Assert.Single(Faults()));
    }
}
