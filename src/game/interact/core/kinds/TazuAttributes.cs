namespace QuorrinWorld.Interact;

/// <summary>
/// Names the class that implements an enum value: with <c>nameof</c> once the class exists, as a string until then.
/// The builder refuses content that uses a value whose class is not written.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public class TazuDescriptionAttribute(string className) : Attribute
{
    public string ClassName { get; } = className;
}

/// <summary>Names the class of a behaviour's save record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnitDirtyAttribute(string className) : Attribute
{
    public string ClassName { get; } = className;
}

/// <summary>Names the enum that lists the sub-types of a kind of behaviour.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TazuBehaviourAttribute(Type subTypes) : Attribute
{
    public Type SubTypes { get; } = subTypes;
}
