using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Maps touch shapes to the units that own them.</summary>
sealed class ShapeOwners
{
    readonly Dictionary<TouchShape, TazuIndex[]> owners = [];

    public void Add(TazuIndex unit, TouchShape[] shapes)
    {
        foreach (var shape in shapes) owners[shape] = [.. owners.GetValueOrDefault(shape, []), unit];
    }

    public void Remove(TazuIndex unit, TouchShape[] shapes)
    {
        foreach (var shape in shapes)
        {
            if (!owners.TryGetValue(shape, out var units)) continue;
            if (units.Length == 1) owners.Remove(shape);
            else owners[shape] = [.. units.Where(other => other != unit)];
        }
    }

    public TazuIndex[] Of(TouchShape? shape) => shape == null ? [] : owners.GetValueOrDefault(shape, []);

    /// <summary>The scene's unit that owns a shape; of several owners, the first in the scene's order.</summary>
    public ITazuUnit? Find(TouchShape shape, ITazuScene scene)
    {
        var first = int.MaxValue;
        foreach (var owner in owners.GetValueOrDefault(shape, []))
        {
            var at = scene.SceneUnitDict.IndexOf(owner);
            if (at >= 0) first = Math.Min(first, at);
        }
        return first == int.MaxValue ? null : scene.SceneUnitDict.GetAt(first).Value;
    }
}
