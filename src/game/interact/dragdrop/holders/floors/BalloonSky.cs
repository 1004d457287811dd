namespace QuorrinWorld.Interact;

/// <summary>A sky: a floor that only the units listed in its row can reach.</summary>
public class BalloonSky(ITazuUnit inner, int behaviourId) : TazuHolderDropperCatcherBase(inner, behaviourId)
{
    public override bool CanBeSearched(ITazuUnit unit) => ValidUnitDict.ContainsKey(unit.TazuUnitCfg.id);
}
