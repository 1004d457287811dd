using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Services;

/// <summary>Base of the scene listeners that count touches in areas: the polygons of the node that <c>area=path</c> names.</summary>
public abstract class TouchAreaAnalytics : SceneAnalytics
{
    string areaPath = "";
    List<Polygon2>? colPolygons;

    /// <summary>Null when the tree names no area.</summary>
    public PolygonShape? opCollider => areaPath == "" ? null : Node.Find(areaPath)?.Get<PolygonShape>();

    /// <summary>The areas in world space, built at the first touch. Their node's rotation and scale are ignored.</summary>
    public IReadOnlyList<Polygon2> ColPolygons => colPolygons ??= BuildPolygons();

    public override void Read(Settings settings) => areaPath = settings.Text("area");

    public override void AddEvent() => Listeners.AtEnd(TazuInteractManager.Instance.Subscribe(down: OnTouchStartHandle));

    protected abstract void OnTouchStartHandle(TazuGesture gesture);

    /// <summary>The index of the first area under a finger; null when it is in none.</summary>
    protected int? AreaUnder(TazuGesture gesture)
    {
        var point = TazuInteractManager.Instance.TazuCam.ScreenToWorld(gesture.ScreenPos).AsVector2();
        for (var index = 0; index < ColPolygons.Count; index++)
            if (ColPolygons[index].Contains(point)) return index;
        return null;
    }

    List<Polygon2> BuildPolygons()
    {
        if (opCollider is not { } shape)
        {
            if (areaPath != "") Log.Error($"{Node} has no polygon at {areaPath}");
            return [];
        }
        var origin = shape.Offset + shape.Node.Position.AsVector2();
        return [.. shape.Paths.Select(path => new Polygon2([.. path.Select(point => point + origin)]))];
    }
}
