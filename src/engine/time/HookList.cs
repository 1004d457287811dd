namespace QuorrinWorld.Engine;

/// <summary>
/// Callbacks that run once a tick, in the order of adding. Adding or removing a callback while the list runs takes effect in the next
/// tick.
/// </summary>
public sealed class HookList
{
    Action[] hooks = [];    // replaced, never written to: a running pass keeps walking the array it began with

    public void Add(Action hook) => hooks = [.. hooks, hook];

    /// <summary>Removes an equal hook, the last added if there are several.</summary>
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
