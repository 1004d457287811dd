using System.Reflection;

namespace QuorrinWorld.Interact;

/// <summary>Finds and creates the record class of a behaviour id, as <see cref="EDirtyType"/> names it.</summary>
static class RecordClasses
{
    static readonly Dictionary<EDirtyType, (Type? Class, ConstructorInvoker? Maker)> classes = [];

    /// <summary>Null when behaviours of this kind have no record.</summary>
    public static Type? Of(int behaviourId) => Find(behaviourId).Class;

    public static ITazuDirty Create(int behaviourId)
    {
        var record = (AbsTazuDirty?)Find(behaviourId).Maker?.Invoke(behaviourId)
            ?? throw new InvalidOperationException($"behaviours like {behaviourId} have no record");
        record.JoinGame();
        return record;
    }

    static (Type? Class, ConstructorInvoker? Maker) Find(int behaviourId)
    {
        var kind = new BehaviourId(behaviourId).DirtyType;
        if (classes.TryGetValue(kind, out var found)) return found;
        var name = typeof(EDirtyType).GetField(kind.ToString())?.GetCustomAttribute<UnitDirtyAttribute>()?.ClassName;
        var type = name == null ? null : NamedClasses.Named(name);
        return classes[kind] = (type, NamedClasses.Maker(type));
    }
}
