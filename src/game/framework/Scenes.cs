using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>The two scenes that hold everything else: the launch with its logo, then the game.</summary>
static class Scenes
{
    const string LogoAddress = "ui/launch/Logo";

    // Renderers inside a window, such as the town on the map, have draw orders below that of the window's layer
    const int NormalOrder = 31500, PopupOrder = 32000;

    /// <summary>The background colour, seen where nothing is drawn.</summary>
    static readonly Color Paper = new(1, 0.953f, 0.878f);

    public static void LoadLaunch()
    {
        new Node("events").Add<GameEventDispatcher>();
        var paper = AddCamera("Paper", tag: null, depth: -1);
        paper.Background = Paper;
        World.Current.Survives(paper.Node);
        AddCamera("UICamera", GameConfig.UICAMERA_TAG, depth: 1, Layer.UI);

        var canvas = AddCanvas();
        var logo = World.Current.Assets.Instantiate(LogoAddress) ?? new Node("logo");
        logo.SetParent(canvas, keepPose: false);
        logo.Active = false;
        logo.GetOrAdd<OrbelinAnim>();

        Overlay.AddCanvas(nameof(CPManager), Overlay.PanelOrder).Add<CPManager>();
        var launch = new Node("launch");
        var start = launch.Add(new GameStartAnim { Stage = canvas, Enabled = false });
        launch.Add(new GameReady { starthandle = start });
        new Node("version").Add(new GetNewVersion { starthandle = start });
    }

    public static void LoadMain()
    {
        World.Current.ClearScene();
        AddCamera("UICamera", GameConfig.UICAMERA_TAG, depth: 1, Layer.UI);

        var canvas = AddCanvas();
        AddSheet(canvas, GameConfig.HIDEALL_CANVAS_NAME);
        AddSheet(canvas, GameConfig.NORMAL_CANVAS_NAME).Add(Above(NormalOrder));
        AddSheet(canvas, GameConfig.POPUP_CANVAS_NAME).Add(Above(PopupOrder));

        var core = new Node("GameCore");
        core.Add<RoutineHost>();
        core.Add<WaitHandle>();
        core.Add<GameCore>();
    }

    static Camera AddCamera(string name, string? tag, int depth, params Layer[] sees)
    {
        var camera = new Node(name) { Tag = tag }.Add(new Camera { Depth = depth });
        camera.Sees.Clear();
        camera.Sees.UnionWith(sees);
        return camera;
    }

    static Node AddCanvas()
    {
        var node = new Node("UICanvas") { Tag = GameConfig.UICANVAS_TAG, Layer = Layer.UI };
        node.Add<RectTransform>();
        node.Add(new Canvas());
        return node;
    }

    /// <summary>Adds the container for the windows of one layer.</summary>
    static Node AddSheet(Node canvas, string name)
    {
        var sheet = new Node(name, canvas);
        GUIModule.FillParent(sheet.Add<RectTransform>());
        return sheet;
    }

    /// <summary>A canvas that is drawn above the characters in the windows below it, too.</summary>
    static Canvas Above(int order) => new() { OverridesSorting = true, SortingLayer = SortingLayer.TazuRoleUI, Order = order };
}
