using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Which unit a touch shape belongs to.</summary>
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

    /// <summary>The unit of a scene that has this shape: the one that was there first, if several count it as theirs.</summary>
    public ITazuUnit? Find(TouchShape shape, ITazuScene scene)
    {
        var (found, place) = ((ITazuUnit?)null, int.MaxValue);
        foreach (var owner in owners.GetValueOrDefault(shape, []))
            if (scene.SceneUnitDict.IndexOf(owner) is var at and >= 0 && at < place) (found, place) = (scene.SceneUnitDict.GetAt(at).Value, at);
        return found;
    }
}
