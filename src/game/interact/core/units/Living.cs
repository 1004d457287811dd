namespace QuorrinWorld.Interact;

/// <summary>The live behaviours of one class, oldest first. Kept per world, so that each test starts without any.</summary>
sealed class Living<T> : Singleton<Living<T>>
{
    readonly List<T> all = [];

    public static List<T> All => Instance.all;

    /// <summary>Adds a behaviour to the list, and returns the action that removes it: <c>AtEnd(Living&lt;Cup&gt;.Add(this))</c>.</summary>
    public static Action Add(T behaviour)
    {
        var list = All;
        list.Add(behaviour);
        return () => list.Remove(behaviour);
    }
}
