namespace QuorrinWorld.Interact;

/// <summary>Seasonal activities and what they give.</summary>
public sealed class TazuActivityManager : Singleton<TazuActivityManager>
{
    public TazuActivityProfile? ActivitySaveProfile { get; set; }

    /// <summary>It is known which activities there are now. There are none yet.</summary>
    public bool IfActivityLoaded => true;
}
