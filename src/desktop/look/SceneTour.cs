using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>Renders a whole scene from end to end, as it is on the first visit, for the <c>look</c> command.</summary>
static class SceneTour
{
    const int InFront = short.MaxValue;
    const int TicksToSettle = 40;    // until everybody stands and looks about
    const float NameSize = 0.28f, DotSize = 0.12f, OutlineWidth = 0.03f;

    static readonly Color Mark = new(0.1f, 0.45f, 0.9f);

    /// <summary>The scene that has this number or name; null when none has.</summary>
    public static tazuSceneItem? Find(string thing)
    {
        var tables = new DataManager();
        tables.LoadAll();
        return tables.p_tazuScene?.Dict.Values.FirstOrDefault(row => row.sceneName == thing || $"{row.id}" == thing);
    }

    /// <param name="world">Can't be used for anything else afterwards.</param>
    public static SKBitmap Take(World world, Offscreen camera, tazuSceneItem row, Settings wishes)
    {
        var scene = Enter(world, row);
        foreach (var other in world.Drawing.Cameras.ToList()) other.Enabled = false;
        if (wishes.Has("names")) foreach (var unit in scene.SceneUnitDict.Values) WriteName(unit);
        if (wishes.Has("shapes")) foreach (var shape in scene.TazuScene.GetAllBelow<PolygonShape>()) DrawOutline(shape);

        var range = Extensions.String2Vec2(row.camRange) / Picture.UnitsPerPixel;
        var size = wishes.Pair("size", new Vector2(range.Y - range.X + Screen.StandardWidth, Screen.StandardHeight));
        var height = scene.CamMoveFunction(range.X * Picture.UnitsPerPixel) / Picture.UnitsPerPixel;
        var middle = wishes.Pair("at", new Vector2((range.X + range.Y) / 2, -height));
        world.Screen.Settle((int)size.X, (int)size.Y);
        var eye = new Node("eye") { Position = new Vector3(middle.X, -middle.Y, 0) * Picture.UnitsPerPixel }
            .Add(new Camera { OrthographicSize = size.Y * Picture.UnitsPerPixel / 2 });
        eye.Sees.UnionWith(Enum.GetValues<Layer>());
        eye.Sees.Remove(Layer.UI);
        return camera.Render(world, wishes.Number("zoom", 1));
    }

    /// <summary>Starts the game and loads its world, skipping the title.</summary>
    public static TazuInteractManager StartGame(World world)
    {
        GameStart.Begin(world);
        while (GameCore.Instance?.MonoHandle == null) world.Tick();
        var game = TazuInteractManager.Instance;
        game.Init();
        game.InitLocalData();
        return game;
    }

    static AbsTazuScene Enter(World world, tazuSceneItem row)
    {
        var game = StartGame(world);
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.TazuInteract);    // a scene takes its characters from this window
        game.ChangeToScene(row.id);
        for (var tick = 0; tick < TicksToSettle; tick++) world.Tick();
        return game.CurScene!;
    }

    static void WriteName(ITazuUnit unit)
    {
        var at = unit.UnitView.TrsTazu.Position;
        var tag = new Node("name") { Position = at with { Z = 0 } };
        tag.Add(Stroke(DotSize, at.AsVector2()));
        new Node("text", tag) { LocalPosition = new Vector3(0, -NameSize * 0.7f, 0) }
            .Add(new WorldText { Text = unit.TazuUnitCfg.unitName, Size = NameSize, Color = Preview.Ink, Order = InFront });
    }

    static void DrawOutline(PolygonShape shape)
    {
        foreach (var path in shape.Paths)
        {
            var corners = path.Append(path[0]).Select(corner => shape.Node.PointToWorld(corner + shape.Offset));
            new Node("outline").Add(Stroke(OutlineWidth, [.. corners]));
        }
    }

    static Line Stroke(float width, params Vector2[] points)
    {
        var line = new Line { StartWidth = width, EndWidth = width, Color = Mark, Order = InFront };
        line.Points.AddRange(points);
        return line;
    }
}
