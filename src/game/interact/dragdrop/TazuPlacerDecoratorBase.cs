using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that decide where a released unit comes to rest.</summary>
public abstract class TazuPlacerDecoratorBase(ITazuUnit inner, int behaviourId) : TazuBehaviourDecoratorBase(inner, behaviourId)
{
    public tazuPlacerBehaviourItem PlacerBehaviourCfg { get; } = DataManager.Instance.GetTazuPlacerBehaviourItemByID(behaviourId) ?? new();

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Placer;

    public override void InitBehaviour() { }
}
