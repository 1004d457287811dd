using System.Reflection;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>The first attribute of a kind on an enum member; null when there is none, or when the value is no single member.</summary>
    public static T? GetSpecificAttrFromEnum<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttributes<T>().FirstOrDefault();

    /// <summary>All attributes of a kind on an enum member; null when there are none.</summary>
    public static T[]? GetSpecificAttrsFromEnum<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttributes<T>().ToArray() is [_, ..] found ? found : null;
}
