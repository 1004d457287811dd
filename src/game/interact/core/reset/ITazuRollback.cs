namespace QuorrinWorld.Interact;

/// <summary>A behaviour that says what becomes of its unit in a reset.</summary>
public interface ITazuRollback : ITazuBehaviour
{
    ERollbackType RollbackType { get; }

    /// <summary>Whether a reset of this unit may start now. Not asked when the unit is reset together with its holder.</summary>
    bool CanBeRollbackNow();
}
