namespace QuorrinWorld.Interact;

/// <summary>How far a child has come in all activities, by their rows.</summary>
public sealed class TazuActivityProfile
{
    public OrderedDictionary<int, IActivitySaveData> ActSaveDataDict = [];
}
