namespace QuorrinWorld.Interact;

/// <summary>The saved progress of all activities, by activity row.</summary>
public sealed class TazuActivityProfile
{
    public OrderedDictionary<int, IActivitySaveData> ActSaveDataDict = [];
}
