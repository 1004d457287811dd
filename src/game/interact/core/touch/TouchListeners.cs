using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The listeners of one step of a touch. A room has hundreds, most of which belong to a unit: those are looked up, and only
/// called when the touch concerns their unit.
/// </summary>
sealed class TouchListeners<T>(Action<T, TazuGesture> call) where T : Delegate
{
    const int EveryTouch = 0;

    /// <summary>Each list in the order of subscription, by the instance number of the unit.</summary>
    readonly Dictionary<int, List<Listener>> listeners = [];

    int newest;

    /// <param name="onlyFor">The instance number of the unit that the touch must concern; 0 hears every touch.</param>
    public void Add(T? handler, int onlyFor = EveryTouch)
    {
        if (handler == null) return;
        if (!listeners.TryGetValue(onlyFor, out var own)) listeners.Add(onlyFor, own = []);
        own.Add(new Listener(++newest, handler));
    }

    public void Remove(T? handler, int onlyFor = EveryTouch)
    {
        if (!listeners.TryGetValue(onlyFor, out var own)) return;
        var at = own.FindLastIndex(listener => listener.Handler == handler);
        if (at >= 0) own.RemoveAt(at);
        if (own.Count == 0) listeners.Remove(onlyFor);
    }

    public bool Has(int onlyFor) => listeners.ContainsKey(onlyFor);

    /// <summary>Calls the listeners in the order of subscription. One that throws is logged, and the next one runs.</summary>
    public void Tell(TazuGesture gesture)
    {
        var last = newest;
        for (var listener = Next(gesture, 0); listener != null && listener.Number <= last; listener = Next(gesture, listener.Number))
        {
            try
            {
                call(listener.Handler, gesture);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{listener.Handler.Target}.{listener.Handler.Method.Name}");
            }
        }
    }

    /// <summary>
    /// The next listener whom the touch concerns now. Each call may change that, by picking something up or by rewriting the
    /// gesture.
    /// </summary>
    Listener? Next(TazuGesture gesture, int told)
    {
        Listener? next = null;
        Consider(EveryTouch);
        if (gesture.RaycastRes is [var first, ..]) Consider(first.key.InsId);
        foreach (var owner in TazuInteractManager.Instance.ShapeOwners.Of(gesture.FirstCollider)) Consider(owner.InsId);
        foreach (var unit in gesture.PickedUp) Consider(unit);
        return next;

        void Consider(int unit)
        {
            if (!listeners.TryGetValue(unit, out var own)) return;
            foreach (var listener in own)
            {
                if (listener.Number <= told) continue;
                if (next == null || listener.Number < next.Number) next = listener;
                return;
            }
        }
    }

    sealed record Listener(int Number, T Handler);
}
