using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Marks a node for tools that read furniture out of content. In the game it does nothing.</summary>
public sealed class FurnitureData_Export : Component, IConfigurable
{
    public void Read(Settings settings) { }
}
