using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The only class of bare units. Units differ by their behaviours.</summary>
public sealed class NormalTazuUnit(TazuIndex index, tazuUnitItem unitCfg, tazuAssetItem asset, ITazuScene? scene)
    : AbsTazuUnit(index, unitCfg, asset, scene)
{
    public override ETazuUnitType UnitType => ETazuUnitType.Normal;

    public override void InitUnit() { }
}
