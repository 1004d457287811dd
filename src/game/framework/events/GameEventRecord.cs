namespace QuorrinWorld;

/// <summary>The argument of a listener: the event's id and its payload.</summary>
public readonly record struct GameEventRecord(int id, object? data, GameEventDispatcher dispatcher);
