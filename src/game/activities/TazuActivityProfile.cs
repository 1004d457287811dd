namespace QuorrinWorld.Interact;

/// <summary>The saved progress of all activities, by activity row.</summary>
public sealed class TazuActivityProfile : IDisposable
{
    public OrderedDictionary<int, IActivitySaveData> ActSaveDataDict = [];

    public void Dispose()
    {
        foreach (var progress in ActSaveDataDict.Values) progress?.Dispose();
    }
}
