using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>
/// A node of the default-placement tree. The root's children are the holders that have default contents; a holder's
/// children are those contents, each with the place to which a reset returns it.
/// </summary>
public sealed class UnitRollbackData
{
    public const int RootId = -1;

    /// <summary>The instance number of the default holder.</summary>
    public int Parent;

    public OrderedDictionary<int, UnitRollbackData> Childs = [];

    public int sceneId;
    public int insId;
    public int behaviourId;
    public int holdId;

    /// <summary>The default position in the hold root's space.</summary>
    public Vector3 localPos;

    public int layer;

    /// <summary>The direct child with an instance number; null when there is none.</summary>
    public UnitRollbackData? this[int insid]
    {
        get => Childs.GetValueOrDefault(insid);
        set
        {
            if (value == null) Childs.Remove(insid);
            else Childs[insid] = value;
        }
    }

    /// <summary>The depth in the tree. A reset handles outer holders before their contents.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int Layer => layer = TazuBehaviourDecoratorBase.DefRollbackData.Find(Parent) is { } holder ? holder.layer + 1 : 0;

    public bool DirectContains(int insid) => Childs.ContainsKey(insid);

    /// <summary>The node with an instance number, here or anywhere below.</summary>
    public UnitRollbackData? Find(int insid)
    {
        if (insId == insid) return this;
        if (Childs.TryGetValue(insid, out var direct)) return direct;
        foreach (var child in Childs.Values)
            if (child.Find(insid) is { } found) return found;
        return null;
    }
}
