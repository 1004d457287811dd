namespace QuorrinWorld.Interact;

/// <summary>Owns the saved progress of the seasonal activities.</summary>
public sealed class TazuActivityManager : Singleton<TazuActivityManager>
{
    /// <summary>The records of the one before end with it.</summary>
    public TazuActivityProfile? ActivitySaveProfile
    {
        get;
        set
        {
            if (value != field) field?.Dispose();
            field = value;
        }
    }

    /// <summary>Whether the list of current activities is known. Always true while the game has no activities.</summary>
    public bool IfActivityLoaded { get; internal set; } = true;

    /// <summary>The saved progress has been read, and becomes part of the running game.</summary>
    public void Init()
    {
        if (ActivitySaveProfile is not { } profile) return;
        foreach (var progress in profile.ActSaveDataDict.Values) progress.JoinGame();
    }
}
