namespace QuorrinWorld;

/// <summary>Names the class that stands behind a member of an enum.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommonEnumAttribute(Type target) : Attribute
{
    public Type target { get; } = target;
}
