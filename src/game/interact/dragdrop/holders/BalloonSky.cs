namespace QuorrinWorld.Interact;

/// <summary>A sky to which some things rise, and nothing else.</summary>
public class BalloonSky(ITazuUnit inner, int behaviourId) : TazuHolderDropperCatcherBase(inner, behaviourId)
{
    public override bool CanBeSearched(ITazuUnit unit) => ValidUnitDict.ContainsKey(unit.TazuUnitCfg.id);
}
