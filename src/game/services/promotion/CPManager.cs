using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Owns the panels that lie over the title.</summary>
public sealed class CPManager : Script
{
    static CPManager? instance;

    ForParents? forParents;

    public static CPManager Instance => instance ?? throw new InvalidOperationException("the launch scene has not been loaded");

    public void ShowParent() => (forParents = OnTop(forParents, ForParents.Address))?.Show();

    protected override void OnAdded() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    /// <summary>Instantiates a panel the first time, and later draws the same one over its siblings.</summary>
    T? OnTop<T>(T? panel, string address) where T : Panel
    {
        panel ??= Overlay.Place<T>(address, Node);
        panel?.Node.SiblingIndex = int.MaxValue;
        return panel;
    }
}
