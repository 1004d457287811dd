namespace QuorrinWorld.Interact;

/// <summary>
/// The nodes that a behaviour can't do without, as paths below its unit's drawing. The builder refuses a drawing that
/// lacks one, so the behaviour may rely on them.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params string[] nodes) : Attribute
{
    public string[] Nodes { get; } = nodes;
}
