using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Marks a node, and does nothing. It only shares its name with the troughs' <see cref="Interact.ICatchThings"/>.</summary>
public sealed class ICatchThings : Component, IConfigurable
{
    public void Read(Settings settings) { }
}
