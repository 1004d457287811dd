namespace QuorrinWorld.Data;

/// <summary>
/// What a field names: a row of another table, a value of an enum, or something of the content that lies at an address.
/// People write its name, and the builder refuses what isn't there.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RefersToAttribute(Type what) : Attribute
{
    public Type What { get; } = what;
}
