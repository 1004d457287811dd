namespace QuorrinWorld.Engine;

/// <summary>
/// Marks a node below which many pictures wait and few are ever shown. While it is switched off, the painter loads them only into
/// room that is left over, and otherwise when they are first seen.
/// </summary>
public sealed class InTheWings : Component;
