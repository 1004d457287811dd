namespace QuorrinWorld;

/// <summary>The argument of a listener: the event's id and its payload.</summary>
public readonly record struct GameEventRecord(int id, object? data, GameEventDispatcher dispatcher)
{
    /// <summary>Always empty: the game's events have ids, not names.</summary>
    public string name => "";
}
