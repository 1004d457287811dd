using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the components that give a drawing its sounds. A behaviour only dispatches an event with its unit's
/// listener as the payload; the listener knows which sound to play for it.
/// </summary>
public abstract class TazuUnitAudioListener : Component, IConfigurable
{
    /// <summary>Every kind of listener, with its word in content files: its class name up to the last underscore.</summary>
    internal static IEnumerable<(string Word, Func<Component> Make)> All =>
        from type in NamedClasses.Implementing(typeof(TazuUnitAudioListener))
        select (type.Name[..type.Name.LastIndexOf('_')], new Func<Component>(() => (Component)Activator.CreateInstance(type)!));

    Listeners listeners = null!;
    AudioClipBase? clip;

    /// <summary>False while the scene is being built, so that restoring a state stays silent.</summary>
    protected bool ifSceneInit { get; private set; }

    public abstract void Read(Settings settings);

    /// <summary>Subscribes to events. Called whenever the node becomes active; deactivation unsubscribes.</summary>
    protected abstract void AddEvent();

    protected void On<T>(GameEvent<T> key, Action<T> handler) => listeners.On(key, handler);

    protected void On<T1, T2>(GameEvent<DKValue<T1, T2>> key, Action<T1, T2> handler) => listeners.On(key, handler);

    protected void On<T1, T2, T3>(GameEvent<DKValue<T1, T2, T3>> key, Action<T1, T2, T3> handler) => listeners.On(key, handler);

    /// <summary>Listens to an event whose payload is this listener.</summary>
    protected void OnMine(GameEvent<TazuUnitAudioListener?> key, Action handler) => On(key, told =>
    {
        if (told == this) handler();
    });

    /// <summary>Listens to an event whose payload is this listener and a state: true for open, on, burning.</summary>
    protected void OnMine(GameEvent<DKValue<TazuUnitAudioListener?, bool>> key, Action<bool> handler) => On(key, told =>
    {
        if (told.key == this) handler(told.value);
    });

    /// <summary>Stops the sound that was begun last and starts another, which <see cref="Stop"/> ends.</summary>
    protected void Begin(int audioId, EAudioFinHandleType handleType)
    {
        Stop();
        clip = Extensions.PlaySound(audioId, handleType: handleType);
    }

    protected bool HasBegun => clip != null;

    protected void Stop()
    {
        Extensions.StopSound(clip);
        clip = null;
    }

    protected override void OnAdded() => (clip, ifSceneInit) = (null, false);

    protected override void OnLive()
    {
        listeners = new Listeners(this);
        listeners.On(Events.ON_SCENE_LOAD_FINISH, () => ifSceneInit = true);
        On(Events.EDIT_FURNITURE_ON_GENERATED, OnEditGeneratedHandle);
        AddEvent();
    }

    void OnEditGeneratedHandle(TazuIndex made)
    {
        if (TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(made)?.Listener == this) ifSceneInit = true;
    }

    protected override void OnRest() => listeners.End();

    protected override void OnDestroyed() => Stop();

    public override string ToString() => $"{GetType().Name} of {Node}";
}
