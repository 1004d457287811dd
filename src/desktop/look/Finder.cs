using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Finds nodes by name, and the point at which a finger reaches them: for the tools and for the tests. Points are those
/// of <see cref="Fingers"/>, with 0,0 at the lower left.
/// </summary>
sealed class Finder(World world)
{
    /// <summary>Pixels across that a script's finger needs, because a mouse in a small window can't hit every pixel.</summary>
    const float ScriptTarget = 8;

    /// <summary>A shape is searched in a grid of so many points each way.</summary>
    const int Steps = 15;

    /// <summary>The points of the grid as parts of a box, from the middle outwards.</summary>
    static readonly Vector2[] Grid =
    [
        .. Enumerable.Range(0, Steps * Steps)
            .Select(i => new Vector2(i % Steps + 0.5f, i / Steps + 0.5f) / Steps)
            .OrderBy(part => Vector2.DistanceSquared(part, new Vector2(0.5f))),
    ];

    static readonly Vector2[] Cross = [Vector2.Zero, Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>The nodes that have this name, or whose path ends so.</summary>
    /// <remarks>A unit's node has several names: its numbers, what its row calls it, its drawing.</remarks>
    public IEnumerable<Node> Nodes(string name) => world.AllNodes.Where(node =>
        name.Contains('/') ? $"{node}".EndsWith('/' + name, StringComparison.Ordinal) : node.Name.Split(' ').Contains(name));

    /// <summary>The middle of what can be touched of a node, or else of what is drawn. Something else may lie in front of it.</summary>
    public Vector2 Middle(Node node)
    {
        var drawn = node.GetAllBelow<Renderer>().Select(renderer => renderer.Bounds);
        var centers = TouchAreas(node).Concat(drawn).Where(box => box.Size != Vector2.Zero).Select(box => box.Center);
        return OnScreen(node, centers.FirstOrDefault(node.ToWorld.Translation));
    }

    /// <summary>A point at which a finger gets this unit and nothing else. Null when it is covered or out of sight.</summary>
    /// <param name="width">How many pixels across the free spot must be.</param>
    public Vector2? Spot(ITazuUnit unit, float width = ScriptTarget)
    {
        var areas = unit.AllColliders.Where(shape => shape.IsLive).Select(shape => shape.Bounds);
        return Search(unit.UnitView.TrsTazu, areas, width, point => UnitAt(point) == unit.UnitIndex);
    }

    /// <summary>A point at which a finger gets this button, cell of a list or house of the town. Null when there is none.</summary>
    public Vector2? Spot(Node node) => Search(node, TouchAreas(node), ScriptTarget, point => IsInFront(node, point));

    /// <summary>The characters that are in no scene.</summary>
    public static IEnumerable<ITazuUnit> WaitingFriends => TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == null);

    /// <summary>A point on the cell in which a character waits. Null while the strip is down or shows other cells.</summary>
    public Vector2? SpotOnStrip(ITazuUnit friend) => friend.UnitView.TrsTazu.Parent?.Parent is { } cell ? Spot(cell) : null;

    /// <summary>A point on a scene's house that leads into this scene. Null when the town has no such house in sight.</summary>
    public Vector2? Entrance(int sceneId)
    {
        if (House(sceneId) is not { } house) return null;
        var betweenFloors = house.Find("layer") is { } layer ? OnScreen(house, layer.Position.AsVector2()).Y : float.PositiveInfinity;
        var isUpstairs = SceneOf(house) != sceneId;
        return Search(house, TouchAreas(house), ScriptTarget, point => point.Y >= betweenFloors == isUpstairs && IsInFront(house, point));
    }

    /// <summary>The houses of the town; none while it isn't shown.</summary>
    public static IReadOnlyList<Node> Houses =>
        GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map)?.Node.Find("map/dynamic/building")?.Children ?? [];

    /// <summary>The house of a scene. An upper floor has the number after that of its house.</summary>
    public static Node? House(int sceneId) => Houses.FirstOrDefault(house => SceneOf(house) == sceneId)
        ?? Houses.FirstOrDefault(house => SceneOf(house) + 1 == sceneId && house.Find("layer") != null);

    /// <summary>The number with which a house's name begins.</summary>
    public static int SceneOf(Node house) => int.Parse(house.Name.Split('_')[0]);

    Vector2? Search(Node node, IEnumerable<Box> areas, float width, Func<Vector2, bool> isHit)
    {
        if (!node.ActiveInTree) return null;
        var screen = new Box(Vector2.Zero, new Vector2(world.Screen.Width, world.Screen.Height));
        foreach (var area in areas)
        {
            var (min, max) = (Vector2.Max(OnScreen(node, area.Min), screen.Min), Vector2.Min(OnScreen(node, area.Max), screen.Max));
            if (min.X >= max.X || min.Y >= max.Y) continue;
            foreach (var part in Grid)
            {
                var middle = min + (max - min) * part;
                if (Cross.Select(way => middle + way * width / 2).All(point => screen.Contains(point) && isHit(point))) return middle;
            }
        }
        return null;
    }

    TazuIndex? UnitAt(Vector2 point) => Game.UnitsUnder(point) is [var first, ..] && world.Pointers.Under(point) is [] ? first.key : null;

    /// <summary>Whether a node is the frontmost element at a point, or has the frontmost shape within that element.</summary>
    bool IsInFront(Node node, Vector2 point)
    {
        var element = world.Pointers.Under(point).FirstOrDefault();
        if (IsWithin(element, node)) return true;
        if (element != null && !IsWithin(node, element)) return false;
        var hits = new RayHit[1];
        return Eye(node) is { } eye && world.TouchShapes.Ray(eye, point, hits) > 0 && IsWithin(hits[0].Shape!.Node, node);
    }

    static bool IsWithin(Node? node, Node root) => node != null && (node == root || IsWithin(node.Parent, root));

    static IEnumerable<Box> TouchAreas(Node node) => node.GetAllBelow<TouchShape>().Select(shape => shape.Bounds).Concat(
        node.GetAllBelow<Graphic>().Select(graphic => graphic.Node.Get<RectTransform>()!.Rect.Under(graphic.Node.ToWorld)));

    Camera? Eye(Node node) => world.Drawing.Cameras.LastOrDefault(camera => camera.Sees.Contains(node.Layer));

    Vector2 OnScreen(Node node, Vector2 place) => Eye(node)?.WorldToScreen(new Vector3(place, 0)) ?? Vector2.Zero;
}
