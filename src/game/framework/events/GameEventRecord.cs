namespace QuorrinWorld;

/// <summary>What a listener is told: which event, and what came with it.</summary>
public readonly record struct GameEventRecord(int id, object? data, GameEventDispatcher dispatcher);
