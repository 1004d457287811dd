namespace QuorrinWorld.Interact;

/// <summary>Owns the saved progress of the seasonal activities.</summary>
public sealed class TazuActivityManager : Singleton<TazuActivityManager>
{
    public TazuActivityProfile? ActivitySaveProfile { get; set; }

    /// <summary>Whether the list of current activities is known. Always true while the game has no activities.</summary>
    public bool IfActivityLoaded { get; internal set; } = true;
}
