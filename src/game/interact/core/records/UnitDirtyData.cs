using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>All records of one unit, by behaviour id.</summary>
public sealed class UnitDirtyData : IDisposable
{
    public UnitDirtyData(TazuIndex index) => InsId = index.InsId;

    [JsonConstructor]
    internal UnitDirtyData(int insId) => InsId = insId;

    public int InsId { get; }

    public OrderedDictionary<int, ITazuDirty> DirtyDatas { get; init; } = [];

    /// <summary>The units that these records name as their contents.</summary>
    internal IEnumerable<TazuIndex> Contents => DirtyDatas.Values.OfType<AbsTazuDirty>().SelectMany(record => record.Contents);

    [DisallowNull]
    public ITazuDirty? this[int behaviourId]
    {
        get => DirtyDatas.GetValueOrDefault(behaviourId);
        set => DirtyDatas[behaviourId] = value;
    }

    public bool TryGetValue(int behaviourId, [NotNullWhen(true)] out ITazuDirty? record) => DirtyDatas.TryGetValue(behaviourId, out record);

    /// <summary>The loaded records become part of the running game.</summary>
    internal void JoinGame()
    {
        for (var i = 0; i < DirtyDatas.Count; i++)
        {
            if (DirtyDatas.GetAt(i).Value is not AbsTazuDirty record) continue;
            record.JoinGame();
            DirtyDatas.SetAt(i, record.Shared);
        }
    }

    /// <summary>Applies each record to its behaviour, in the order of the unit's row. The unit must be built completely.</summary>
    public void LoadFromDirty(ITazuUnit unit)
    {
        foreach (var behaviourId in unit.TazuUnitCfg.behaviourID)
        {
            if (!TryGetValue(behaviourId, out var record) || NamedClasses.OfBehaviour(behaviourId) is not { } layerClass) continue;
            if (unit.GetTargetBehaviourDecorator(layerClass) is not { } layer) continue;
            try
            {
                record.LoadFromDirty(layer);
            }
            catch (Exception fault)
            {
                TazuInteractUtils.Instance.IsHalfLoaded = true;
                Log.Fault(fault, $"record of {layer}");
            }
        }
        TazuInteractManager.Instance.LostHolders.Note(this, unit.TazuUnitCfg.behaviourID);
    }

    public void Dispose()
    {
        foreach (var record in DirtyDatas.Values) record.Dispose();
        DirtyDatas.Clear();
    }
}
