using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The listeners of one step of a touch, in the order of subscription. Most belong to a unit and are only called when the
/// touch concerns it: a room has hundreds, and skipping one costs a tenth of calling it.
/// </summary>
sealed class TouchListeners<T>(TazuInteractManager manager) where T : Delegate
{
    readonly HandlerList<Listener> all = new();

    /// <param name="onlyFor">The instance number of the unit that the touch must concern; 0 hears every touch.</param>
    public void Add(T? handler, int onlyFor = 0)
    {
        if (handler != null) all.Add(new(handler, onlyFor));
    }

    public void Remove(T? handler)
    {
        for (var at = all.Now.Length - 1; at >= 0; at--)
        {
            if (all.Now[at].Call != handler) continue;
            all.RemoveAt(at);
            return;
        }
    }

    /// <summary>Calls the listeners. One that throws is logged, and the next one runs.</summary>
    public void Tell(TazuGesture gesture, Action<T, TazuGesture> call)
    {
        var concerned = manager.UnitsConcernedBy(gesture);
        foreach (var (handler, onlyFor) in all.Now)
        {
            if (onlyFor != 0 && !concerned.Contains(onlyFor)) continue;
            try
            {
                call(handler, gesture);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{handler.Target}.{handler.Method.Name}");
            }
            concerned = manager.UnitsConcernedBy(gesture);    // the listener may have picked something up, or rewritten the gesture
        }
    }

    readonly record struct Listener(T Call, int OnlyFor);
}
