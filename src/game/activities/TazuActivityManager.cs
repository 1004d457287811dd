using System.Collections;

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

    /// <summary>Whether the list of current activities is known. The title waits for it.</summary>
    public bool IfActivityLoaded { get; internal set; }

    /// <summary>Begins to find out which activities are on, once their saved progress is loaded.</summary>
    public void Init() => ListActivities().StartRoutine();

    /// <summary>The game has no activities, so there is nobody to ask and the list is known in the next tick.</summary>
    IEnumerator ListActivities()
    {
        yield return null;
        IfActivityLoaded = true;
    }
}
