using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>
/// The place to which a unit goes back, in a tree: below the root the holders, below each holder what belongs into it.
/// </summary>
public sealed class UnitRollbackData
{
    public const int RootId = -1;

    /// <summary>The unit that holds it there.</summary>
    public int Parent;

    public OrderedDictionary<int, UnitRollbackData> Childs = [];

    public int sceneId;
    public int insId;
    public int behaviourId;
    public int holdId;

    /// <summary>Where it lies in the holder's area.</summary>
    public Vector3 localPos;

    public int layer;

    /// <summary>The place of a unit directly below this one.</summary>
    public UnitRollbackData? this[int insid]
    {
        get => Childs.GetValueOrDefault(insid);
        set
        {
            if (value == null) Childs.Remove(insid);
            else Childs[insid] = value;
        }
    }

    /// <summary>How deep it lies: outer holders are put back before what belongs into them.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int Layer => layer = TazuBehaviourDecoratorBase.DefRollbackData.Find(Parent) is { } holder ? holder.layer + 1 : 0;

    public bool DirectContains(int insid) => Childs.ContainsKey(insid);

    /// <summary>The place of a unit here or anywhere below.</summary>
    public UnitRollbackData? Find(int insid)
    {
        if (insId == insid) return this;
        if (Childs.TryGetValue(insid, out var direct)) return direct;
        foreach (var child in Childs.Values)
            if (child.Find(insid) is { } found) return found;
        return null;
    }
}
