using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours by which a finger picks a unit up and moves it.</summary>
public abstract class TazuDraggerDecorator(ITazuUnit inner, int behaviourId) : TazuBehaviourDecoratorBase(inner, behaviourId)
{
    public tazuDraggerBehaviourItem DraggerBehaviourCfg { get; } = DataManager.Instance.GetTazuDraggerBehaviourItemByID(behaviourId) ?? new();

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Dragger;

    public override void InitBehaviour() { }
}
