namespace QuorrinWorld.Interact;

/// <summary>A room that a child can furnish.</summary>
public interface IEditScene
{
    bool InEditMode { get; }
}
