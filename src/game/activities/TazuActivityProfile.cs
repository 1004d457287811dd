using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The saved progress of all activities, by activity row.</summary>
public sealed class TazuActivityProfile : IDisposable
{
    public OrderedDictionary<int, IActivitySaveData> ActSaveDataDict = [];

    /// <summary>Null for an activity that this world hasn't had on its schedule yet.</summary>
    public IActivitySaveData? GetActivitySaveDataById(int id) => ActSaveDataDict.GetValueOrDefault(id);

    /// <summary>Adds an empty record, which is saved when something happens to it.</summary>
    public IActivitySaveData GenNewActivitySaveDataById(int id)
    {
        var classes = TazuActivityAttribute.Of(DataManager.Instance.GetTazuActivityItemByID(id)!)!;
        var record = (IActivitySaveData)Activator.CreateInstance(classes.ActSaveType)!;
        record.SetActivityCfgId(id);
        ActSaveDataDict[id] = record;
        return record;
    }

    public void Dispose()
    {
        foreach (var progress in ActSaveDataDict.Values) progress?.Dispose();
    }
}
