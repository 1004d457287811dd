namespace QuorrinWorld;

/// <summary>A key with its values, as a reference type: assigning shares the tuple.</summary>
public sealed class KValue<T1, T2>(T1 key, T2 value)
{
    public T1 key = key;
    public T2 value = value;
}

/// <inheritdoc cref="KValue{T1, T2}"/>
public sealed class KValue<T1, T2, T3>(T1 key, T2 value1, T3 value2)
{
    public T1 key = key;
    public T2 value1 = value1;
    public T3 value2 = value2;
}

/// <inheritdoc cref="KValue{T1, T2}"/>
public sealed class KValue<T1, T2, T3, T4>(T1 key, T2 value1, T3 value2, T4 value3)
{
    public T1 key = key;
    public T2 value1 = value1;
    public T3 value2 = value2;
    public T4 value3 = value3;
}

/// <inheritdoc cref="KValue{T1, T2}"/>
public sealed class KValue<T1, T2, T3, T4, T5>(T1 key, T2 value1, T3 value2, T4 value3, T5 value4)
{
    public T1 key = key;
    public T2 value1 = value1;
    public T3 value2 = value2;
    public T4 value3 = value3;
    public T5 value4 = value4;
}
