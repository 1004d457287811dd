namespace QuorrinWorld.Interact;

/// <summary>The placer of everything that a character can hold, carry on its head or eat: characters are asked before holders.</summary>
public class TazuPlacerRoleRelated(ITazuUnit inner, int behaviourId) : TazuPlacerDecoratorBase(inner, behaviourId)
{
    // In the rows 0 means yes
    public bool ifHandheld => PlacerBehaviourCfg.ifHandheld == 0;

    public bool ifEatable => PlacerBehaviourCfg.ifEatable == 0;

    public bool ifHead => PlacerBehaviourCfg.ifHead == 0;
}
