namespace QuorrinWorld.Engine;

/// <summary>
/// Calls made once a tick, in the order in which they were added. One that is added or removed while the list runs
/// counts from the next tick.
/// </summary>
public sealed class HookList
{
    Action[] hooks = [];    // replaced, never written to: a running pass keeps walking the array it began with

    public void Add(Action hook) => hooks = [.. hooks, hook];

    /// <summary>Removes an equal hook, the youngest if there are several.</summary>
    public void Remove(Action hook)
    {
        var at = Array.LastIndexOf(hooks, hook);
        if (at >= 0) hooks = [.. hooks[..at], .. hooks[(at + 1)..]];
    }

    internal void Run()
    {
        foreach (var hook in hooks)
        {
            try
            {
                hook();
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{hook.Target?.GetType().Name}.{hook.Method.Name}");
            }
        }
    }
}
