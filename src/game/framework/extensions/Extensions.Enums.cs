using System.Reflection;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>What is written above a member of an enum; null when nothing is, or when the value is no single member.</summary>
    public static T? GetSpecificAttrFromEnum<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttributes<T>().FirstOrDefault();
}
