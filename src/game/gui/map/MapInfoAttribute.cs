using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>On an enum member: the class that manages one kind of map piece, and the name of the node that holds those pieces.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MapInfoAttribute(Type groupType, string rootName = "") : Attribute
{
    public Type groupType { get; } = groupType;
    public string rootName { get; } = rootName;

    /// <summary>Creates the group of each enum member whose node exists below <paramref name="parent"/>, in enum order.</summary>
    public static OrderedDictionary<TEnum, TGroup> MakeAll<TEnum, TGroup>(Node parent) where TEnum : struct, Enum
    {
        var groups = new OrderedDictionary<TEnum, TGroup>();
        foreach (var type in Enum.GetValues<TEnum>())
        {
            var info = type.GetSpecificAttrFromEnum<MapInfoAttribute>()!;
            if (parent.Find(info.rootName) is not { } root) continue;
            groups.Add(type, (TGroup)Activator.CreateInstance(info.groupType, type, root)!);
        }
        return groups;
    }
}
