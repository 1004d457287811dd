using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Runs a film only while a <see cref="ClickChangeState_CB"/> shows its channel. The film is the clip of an animator.</summary>
/// <remarks>In content: <c>film target=state index=2 video=state/film</c>, with paths below this component's node.</remarks>
public sealed class ClickChangeStateEveHandler : Component, IConfigurable
{
    string targetPath = "", videoPath = "";
    Listeners listeners = null!;

    /// <summary>The node whose children are the channels.</summary>
    public Node? Target => Node.Find(targetPath);

    /// <summary>The film's channel.</summary>
    public int tarIndex { get; private set; }

    public Animator? Video => Node.Find(videoPath)?.Get<Animator>();

    public void Read(Settings settings) =>
        (targetPath, tarIndex, videoPath) = (settings.Text("target", "state"), settings.Int("index"), settings.Text("video"));

    protected override void OnLive()
    {
        listeners = new Listeners(this);
        listeners.On(Events.EDIT_CLICK_CHANGE_INDEX, ChangeIndexHandle);
    }

    protected override void OnRest() => listeners.End();

    /// <param name="shown">The id of a node with channels, and the channel that it shows now.</param>
    void ChangeIndexHandle(int screen, int index)
    {
        if (screen == Target?.Id) Video?.Enabled = index == tarIndex;
    }
}
