using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Base of the scripts that a tree puts on a piece of interface. They find their parts by path.</summary>
public abstract class Panel : Script, IConfigurable
{
    public virtual void Read(Settings settings) { }

    protected Node Part(string path) => Node.Find(path) ?? throw new InvalidOperationException($"{Node} has no part {path}");

    protected T Part<T>(string path) where T : Component =>
        Part(path).Get<T>() ?? throw new InvalidOperationException($"{Node}/{path} has no {typeof(T).Name}");

    /// <summary>Wires a button, with the usual click. The launch scene has no audio module yet, and stays silent.</summary>
    protected static void OnClick(Button button, Action handle) => button.Clicked += () =>
    {
        if (GameCore.Instance?.MonoHandle != null) Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
        handle();
    };
}
