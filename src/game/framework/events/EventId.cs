namespace QuorrinWorld;

/// <summary>Number of an event, whichever of the two lists names it.</summary>
public readonly record struct EventId(int Number)
{
    public static implicit operator EventId(int number) => new(number);
    public static implicit operator EventId(EGameEvent id) => new((int)id);
    public static implicit operator EventId(ZRGameEvent id) => new((int)id);
}
