using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the components that give a drawing its sounds. Whoever does something with a unit only announces it, with
/// the unit's listener; the listener knows what that sounds like.
/// </summary>
public abstract class TazuUnitAudioListener : Component, IConfigurable
{
    /// <summary>Every kind of listener, with the word by which content files ask for it: the first part of its name.</summary>
    internal static IEnumerable<(string Word, Func<Component> Make)> All =>
        from type in NamedClasses.Implementing(typeof(TazuUnitAudioListener))
        select (type.Name[..type.Name.LastIndexOf('_')], new Func<Component>(() => (Component)Activator.CreateInstance(type)!));

    Listeners listeners = null!;
    AudioClipBase? clip;

    /// <summary>False while the scene is being built: what changes then is no news to the child.</summary>
    protected bool ifSceneInit { get; private set; }

    public abstract void Read(Settings settings);

    /// <summary>Says what it wants to hear, each time that it goes live.</summary>
    protected abstract void AddEvent();

    protected void On<T>(GameEvent<T> key, Action<T> handler) => listeners.On(key, handler);

    /// <summary>Hears an event that is sent with the listener alone.</summary>
    protected void OnMine(GameEvent<TazuUnitAudioListener?> key, Action handler) => On(key, told =>
    {
        if (told == this) handler();
    });

    /// <summary>Hears of two states: true for open, on, burning.</summary>
    protected void OnMine(GameEvent<DKValue<TazuUnitAudioListener?, bool>> key, Action<bool> handler) => On(key, told =>
    {
        if (told.key == this) handler(told.value);
    });

    /// <summary>Starts a sound that it stops itself, in place of the last one.</summary>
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
