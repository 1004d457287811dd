using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The only class of bare units; what makes one differ from another are its behaviours.</summary>
public sealed class NormalTazuUnit(TazuIndex index, tazuUnitItem unitCfg, tazuAssetItem asset, ITazuScene? scene)
    : AbsTazuUnit(index, unitCfg, asset, scene)
{
    public override ETazuUnitType UnitType => ETazuUnitType.Normal;
}
