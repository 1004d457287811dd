using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractUtils
{
    /// <summary>Builds a unit from its row.</summary>
    /// <param name="scene">Null for a character that waits outside.</param>
    /// <param name="index">The saved identity of a unit that is rebuilt; null gives the unit a new one.</param>
    /// <param name="ifSceneUnit">False for a unit that is shown in a window instead of a scene.</param>
    /// <returns>The whole unit; null when its row or its asset's row is missing.</returns>
    public ITazuUnit? GenerateNewUnit(int unitCfgID, ITazuScene? scene, TazuIndex? index, bool ifSceneUnit)
    {
        if (DataManager.Instance.GetTazuUnitItemByID(unitCfgID) is { } row) return GenerateNewUnit(row, scene, index, ifSceneUnit);
        var manager = TazuInteractManager.Instance;
        if (index is { } gone && manager.UnitDirtyDict.TryGetValue(gone.InsId, out var records)) manager.LostHolders.Note(records);
        return null;
    }

    /// <summary>Builds a new unit in a scene, at its default size and angle. Null when its row or its asset's row is missing.</summary>
    public ITazuUnit? GenerateSceneUnit(int unitCfgID, ITazuScene? scene)
    {
        var unit = GenerateNewUnit(unitCfgID, scene, index: null, ifSceneUnit: true);
        unit?.LoadDefUnitRotAndScaleData();
        return unit;
    }

    /// <inheritdoc cref="GenerateNewUnit(int, ITazuScene?, TazuIndex?, bool)"/>
    public ITazuUnit? GenerateNewUnit(tazuUnitItem unitCfg, ITazuScene? scene, TazuIndex? index, bool ifSceneUnit)
    {
        var manager = TazuInteractManager.Instance;
        var identity = index is { InsId: not 0 } known ? known : TazuIndex.CreateNew(unitCfg.id);
        if (manager.AllUnitDict.TryGetValue(identity, out var living))
        {
            Log.Error($"unit {identity} of row {unitCfg.id} is wanted twice; it stays the one it is");
            return living;
        }
        if (DataManager.Instance.GetTazuAssetItemByID(unitCfg.unitAssetID) is not { } asset) return null;

        ITazuUnit unit = new NormalTazuUnit(identity, unitCfg, asset, scene);
        foreach (var behaviourId in unitCfg.behaviourID) unit = AddBehaviour(unit, behaviourId);

        scene?.SceneUnitDict.Add(identity, unit);
        manager.AllUnitDict.Add(identity, unit);
        unit.InitUnitDynamic();
        if (!ifSceneUnit) unit.UnitView.TrsTazu.SetLayerBelow(GameConfig.UILayer);
        return unit;
    }

    /// <summary>
    /// A behaviour that can't be built is logged and left out, so that the child doesn't lose the whole unit. What it held is missing
    /// then, and nothing is saved any more.
    /// </summary>
    ITazuUnit AddBehaviour(ITazuUnit unit, int behaviourId)
    {
        TazuBehaviourDecoratorBase? behaviour = null;
        try
        {
            behaviour = NamedClasses.MakeBehaviour(behaviourId, unit);
            if (behaviour == null) Log.Error($"unit row {unit.TazuUnitCfg.id}: there is no behaviour {behaviourId}");
            behaviour?.InitBehaviour();
        }
        catch (Exception fault)
        {
            IsHalfLoaded = true;
            if (behaviour == null) TazuBehaviourDecoratorBase.EndHalfBuilt(unit);
            Log.Fault(fault, $"behaviour {behaviourId} of unit {unit.UnitView.TrsTazu.Name}");
        }
        return behaviour ?? unit;
    }

    /// <summary>Applies the saved records of a newly built unit, if there are any.</summary>
    public void AddDirtyData(ITazuUnit unit)
    {
        if (TazuInteractManager.Instance.UnitDirtyDict.TryGetValue(unit.UnitIndex.InsId, out var records)) records.LoadFromDirty(unit);
    }
}
