namespace QuorrinWorld.Interact;

/// <summary>A behaviour that knows its unit's way home.</summary>
public interface ITazuRollback : ITazuBehaviour
{
    ERollbackType RollbackType { get; }

    /// <summary>Whether the unit may go now.</summary>
    bool CanBeRollbackNow();
}
