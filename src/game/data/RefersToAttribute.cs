namespace QuorrinWorld.Data;

/// <summary>
/// Marks a field that refers to a row of another table, an enum value or an asset. Content files give the name, and the builder refuses
/// a name that doesn't exist.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RefersToAttribute(Type what) : Attribute
{
    public Type What { get; } = what;
}
