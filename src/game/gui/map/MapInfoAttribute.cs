using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Names the class that looks after a part of the map, and the node with its pieces.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MapInfoAttribute(Type groupType, string rootName = "") : Attribute
{
    public Type GroupType { get; } = groupType;
    public string RootName { get; } = rootName;

    /// <summary>One of the class of each member, in their order, for the nodes below <paramref name="parent"/>.</summary>
    public static List<TGroup> MakeAll<TEnum, TGroup>(Node parent) where TEnum : struct, Enum =>
        [.. Enum.GetValues<TEnum>().Select(type => type.GetSpecificAttrFromEnum<MapInfoAttribute>()!)
            .Where(info => parent.Find(info.RootName) != null)
            .Select(info => (TGroup)Activator.CreateInstance(info.GroupType, parent.Find(info.RootName))!)];
}
