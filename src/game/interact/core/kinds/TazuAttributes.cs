namespace QuorrinWorld.Interact;

/// <summary>
/// Names the class that stands behind an enum value. By name, because the numbers came first: a value may wait for
/// its class, and content that uses it before is refused by the builder.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TazuDescriptionAttribute(string className) : Attribute
{
    public string ClassName { get; } = className;
}

/// <summary>Names the class that keeps the saved state of a kind of behaviour.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnitDirtyAttribute(string className) : Attribute
{
    public string ClassName { get; } = className;
}

/// <summary>Names the list from which a kind of behaviour takes its sub-types.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TazuBehaviourAttribute(Type subTypes) : Attribute
{
    public Type SubTypes { get; } = subTypes;
}
