using System.Reflection;

namespace QuorrinWorld.Interact;

/// <summary>Finds and creates the record class of a behaviour id, as <see cref="EDirtyType"/> names it.</summary>
static class RecordClasses
{
    static readonly Dictionary<EDirtyType, Type?> classes = [];

    /// <summary>Null when behaviours of this kind have no record.</summary>
    public static Type? Of(int behaviourId)
    {
        var kind = new BehaviourId(behaviourId).DirtyType;
        if (classes.TryGetValue(kind, out var known)) return known;
        var name = typeof(EDirtyType).GetField(kind.ToString())?.GetCustomAttribute<UnitDirtyAttribute>()?.ClassName;
        return classes[kind] = name == null ? null : NamedClasses.Named(name);
    }

    public static ITazuDirty Create(int behaviourId)
    {
        var type = Of(behaviourId) ?? throw new InvalidOperationException($"behaviours like {behaviourId} have no record");
        var record = (AbsTazuDirty)NamedClasses.New(type, behaviourId);
        record.JoinGame();
        return record;
    }
}
