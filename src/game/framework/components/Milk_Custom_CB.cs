using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Marks a node, and does nothing.</summary>
public sealed class Milk_Custom_CB : Component, IConfigurable
{
    public void Read(Settings settings) { }
}
